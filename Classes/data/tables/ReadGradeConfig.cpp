/*
 * Finds military grades by number or by courage, relying on the highest grade that
 * createGradeConfig() takes from the last row.
 */
#include "data/tables/ReadGradeConfig.h"

void ReadGradeConfig::createGradeConfig() {
  if (grades.load() && grades.size()) MaxGrade = grades.at(grades.size() - 1)->getGrade();
}

GradeConfig* ReadGradeConfig::getNextGradeConfigByGrade(int grade) const {
  return getGradeConfigByGrade(grade < MaxGrade ? grade + 1 : MaxGrade);
}

std::string ReadGradeConfig::getGradePinNameByGrade(int grade) const {
  const GradeConfig* row = getGradeConfigByGrade(grade);
  return row ? row->getPinName() : "";
}

GradeConfig* ReadGradeConfig::getGradeConfigByCourage(int courage) const {
  GradeConfig* reached = getGradeConfigByGrade(1);
  for (int grade = 1; grade < MaxGrade; ++grade) {
    GradeConfig* row = getGradeConfigByGrade(grade);
    if (!row) continue;
    // Stops at the first grade out of reach, so needs must rise with the grade: with needs 0, 100
    // and 300, courage 250 gives grade 2.
    if (row->getNeedCourage() > courage) break;
    reached = row;
  }
  return reached;
}
