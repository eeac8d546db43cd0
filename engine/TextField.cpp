/*
 * Keeps what was typed apart from what the label displays, and steers the keyboard's input to one
 * attached field. Attaching and detaching ask the hooks first, then move a single shared pointer,
 * then call the platform. Text returns through insert() and deleteBack(), which consult the
 * attached field's hooks and end in setString() and refresh(). Show and hide notices go to the
 * attached field and the idle ones alike, through a registry that constructor and destructor keep.
 */
#include "engine/TextField.h"

#include "engine/Director.h"
#include "engine/Utf8.h"

namespace engine {
namespace {

// Allocated once and not freed, so a field destroyed while the program exits can still take itself
// off the list.
std::vector<TextField*>& liveFields() {
  static auto* fields = new std::vector<TextField*>;
  return *fields;
}

TextField* attached = nullptr;  // its destructor, too, must find itself here
float keyboardHeight = 0;

Callback<bool>& request() {
  static auto* callback = new Callback<bool>;
  return *callback;
}

void ask(bool open) {
  if (request())
    request()(open);
  else
    postToMain([open] { open ? keyboard::shown(0, 0) : keyboard::hidden(0); });
}

// Fields may come and go while they are told.
void tell(void (TextField::*hook)(const KeyboardNotice&), const KeyboardNotice& notice) {
  // A hook may create or destroy fields, which would invalidate iterators into the registry. In
  // this weak copy a field that died meanwhile is skipped, and one born meanwhile misses this
  // notice.
  const std::vector<Weak<TextField>> fields(liveFields().begin(), liveFields().end());
  for (const auto& field : fields)
    if (field) {
      const KeepAlive keep(field);
      (field.get()->*hook)(notice);
    }
}

}  // namespace

TextField::TextField(std::string placeholder, std::string font, float size)
    : TextField(std::move(placeholder), std::move(font), size, {}, Align::left, Align::top) {}

TextField::TextField(std::string placeholder, std::string font, float size, Size box, Align horizontal, Align vertical)
    : Label(placeholder, std::move(font), size, box, horizontal, vertical), placeholder_(std::move(placeholder)) {
  liveFields().push_back(this);
}

// The hooks are not asked: a dying field cannot refuse. It leaves the registry first, so notices
// that follow from the closing do not reach it.
TextField::~TextField() {
  std::erase(liveFields(), this);
  if (isAttached()) {
    attached = nullptr;
    ask(false);
  }
}

bool TextField::isAttached() const { return attached == this; }

// The newcomer's hook is asked before the old field's, so when the newcomer refuses, the old one
// keeps the keyboard. Going from A to B runs B's onAttach, A's onDetach, ask(false), ask(true).
bool TextField::attachKeyboard() {
  if (isAttached()) return true;
  if (!onAttach() || (attached && !attached->detachKeyboard())) return false;
  attached = this;
  ask(true);
  return true;
}

bool TextField::detachKeyboard() {
  if (!isAttached()) return true;
  if (!onDetach()) return false;
  attached = nullptr;
  ask(false);
  return true;
}

void TextField::setString(const std::string& text) {
  typed_ = text;
  refresh();
}

void TextField::setPassword(bool stars) {
  password_ = stars;
  refresh();
}

void TextField::setPlaceholder(const std::string& text) {
  placeholder_ = text;
  refresh();
}

int TextField::getCharCount() const { return static_cast<int>(utf8::count(typed_)); }

// Calls the base by name, because the override would come straight back here. A two-byte "é" shows
// two stars.
void TextField::refresh() {
  Label::setString(typed_.empty() ? placeholder_ : password_ ? std::string(typed_.size(), '*') : typed_);
}

namespace keyboard {

// The hook sees the whole piece, the cut comes after: of "ab\ncd", "ab" is appended, "cd" is
// dropped and the keyboard closes.
void insert(const std::string& text) {
  TextField* field = attached;
  if (!field || text.empty()) return;
  const KeepAlive keep(field);
  if (!field->onInsert(text)) return;
  const size_t lineEnd = text.find('\n');
  if (lineEnd != 0) field->setString(field->getTyped() + text.substr(0, lineEnd));
  if (lineEnd != std::string::npos) field->detachKeyboard();
}

void deleteBack() {
  TextField* field = attached;
  if (!field || field->getTyped().empty()) return;
  const KeepAlive keep(field);
  // A copy, because the hook may change the text. What is stored afterwards is cut from the text
  // as it was before the hook.
  const std::string typed = field->getTyped();
  const size_t last = utf8::lastStart(typed);
  if (field->onDeleteBack(typed.substr(last))) field->setString(typed.substr(0, last));
}

void shown(float height, float duration) {
  // Remembered because hidden() is told a duration but no height, and its notice has to say where
  // the keyboard was.
  keyboardHeight = height;
  const KeyboardNotice notice{{}, {0, 0, 0, height}, duration};
  tell(&TextField::keyboardWillShow, notice);
  tell(&TextField::keyboardDidShow, notice);
}

void hidden(float duration) {
  const KeyboardNotice notice{{0, 0, 0, keyboardHeight}, {}, duration};
  tell(&TextField::keyboardWillHide, notice);
  tell(&TextField::keyboardDidHide, notice);
}

void onRequest(Callback<bool> open) { request() = std::move(open); }

}  // namespace keyboard
}  // namespace engine
