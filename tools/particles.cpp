#include "job.h"

Jobs particleJobs(const std::string& resources) { return {}; }
