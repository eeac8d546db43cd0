#include "job.h"

Jobs fontJobs(const std::string& resources) { return {}; }
