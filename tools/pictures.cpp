#include "job.h"

Jobs pictureJobs(const std::string& resources) { return {}; }
