#include "job.h"

Jobs soundJobs(const std::string& resources) { return {}; }
