/*
 * Encrypts a text with AES-256 in GCM mode and turns it back. protect() reads the key from its
 * file or makes a new one, draws a nonce, and writes the mark followed by nonce, tag and
 * ciphertext in base 64; unprotect() takes the pieces apart in the same order. The helpers report
 * a failure as an empty string or nullopt, and both public functions pass it on as "".
 */
#include "app/Secret.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <memory>
#include <optional>

#include "engine/Files.h"
#include "engine/Log.h"

namespace {

// What is stored: the mark, then nonce, tag and ciphertext in base 64.
constexpr std::string_view mark = "aes-gcm:";
constexpr const char* keyFile = "secret.key";
constexpr int keySize = 32, nonceSize = 12, tagSize = 16;

uint8_t* bytesOf(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }
const uint8_t* bytesOf(const std::string& text) { return reinterpret_cast<const uint8_t*>(text.data()); }

std::string randomBytes(int count) {
  std::string bytes(count, '\0');
  return RAND_bytes(bytesOf(bytes), count) == 1 ? bytes : "";
}

// A key file of any other length counts as missing. protect() then makes a new key, and what was
// encrypted with the former one can't be read any more.
std::string readKey() {
  const auto key = engine::files::read(engine::files::writablePath() + keyFile);
  return key && key->size() == keySize ? *key : "";
}

std::string makeKey() {
  const std::string key = randomBytes(keySize);
  return !key.empty() && engine::files::write(keyFile, key) ? key : "";  // new files are readable for their owner only
}

// Both ways. Encrypting fills the tag in, decrypting gives nothing when it doesn't fit.
std::optional<std::string> crypt(bool encrypt, const std::string& key, const std::string& nonce, std::string& tag,
                                 const std::string& text) {
  const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  std::string result(text.size(), '\0');
  int size = 0, rest = 0;
  // GCM adds no padding, so the result is as long as the text and the final step writes nothing;
  // it only needs somewhere to point.
  uint8_t none;
  const auto exchangeTag = [&](int how) { return EVP_CIPHER_CTX_ctrl(cipher.get(), how, tagSize, tag.data()) == 1; };
  // The order matters for the tag: decrypting must set it before the final step, which checks it,
  // while encrypting can fetch it only afterwards. Decrypted bytes mean nothing until that check
  // has passed, so they are returned only when the whole chain succeeds.
  const bool done =
      EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, bytesOf(key), bytesOf(nonce), encrypt) == 1 &&
      EVP_CipherUpdate(cipher.get(), bytesOf(result), &size, bytesOf(text), static_cast<int>(text.size())) == 1 &&
      (encrypt || exchangeTag(EVP_CTRL_GCM_SET_TAG)) && EVP_CipherFinal_ex(cipher.get(), &none, &rest) == 1 &&
      (!encrypt || exchangeTag(EVP_CTRL_GCM_GET_TAG));
  return done ? std::optional(result) : std::nullopt;
}

std::string toBase64(const std::string& bytes) {
  // Four characters for each three bytes begun, and one for the zero that EVP_EncodeBlock appends:
  // 38 bytes need 13 * 4 + 1 = 53, and the resize leaves 52.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  text.resize(EVP_EncodeBlock(bytesOf(text), bytesOf(bytes), static_cast<int>(bytes.size())));
  return text;
}

std::string fromBase64(const std::string& text) {
  std::string bytes(text.size() / 4 * 3 + 3, '\0');
  const int size = EVP_DecodeBlock(bytesOf(bytes), bytesOf(text), static_cast<int>(text.size()));
  // 52 characters with one '=' decode to 39 bytes, of which 38 are real. The -1 for malformed
  // input ends as an empty text.
  bytes.resize(std::max<long>(0, size - std::ranges::count(text, '=')));  // it counts the padding
  return bytes;
}

}  // namespace

std::string protect(const std::string& secret) {
  if (secret.empty()) return {};
  std::string key = readKey(), tag(tagSize, '\0');
  if (key.empty()) key = makeKey();
  // GCM must not see the same nonce twice under one key, so each call draws its own.
  const std::string nonce = randomBytes(nonceSize);
  const auto hidden = key.empty() || nonce.empty() ? std::nullopt : crypt(true, key, nonce, tag, secret);
  if (!hidden) {
    engine::log("can't protect a secret; it isn't kept");
    return {};
  }
  return std::string(mark) + toBase64(nonce + tag + *hidden);
}

std::string unprotect(const std::string& stored) {
  if (!stored.starts_with(mark)) return stored;
  const std::string key = readKey(), bytes = fromBase64(stored.substr(mark.size()));
  // At least 28 bytes must be there, or the substr calls below would throw.
  if (key.empty() || bytes.size() < nonceSize + tagSize) return {};
  std::string tag = bytes.substr(nonceSize, tagSize);
  return crypt(false, key, bytes.substr(0, nonceSize), tag, bytes.substr(nonceSize + tagSize)).value_or("");
}
