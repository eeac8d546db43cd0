// The military grades of the war: titles, the courage that each needs, its daily salary.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class GradeConfig : public ConfigRow<GradeConfig, 60> {
  COLUMN(2, std::string, GradeName)
  COLUMN(3, std::string, PinName)  // the title
  COLUMN(4, int, Grade)
  COLUMN(5, int, NeedCourage)
  COLUMN(6, int, AddSalary)

  static constexpr bool lastOfKeyWins = true;
  int key() const { return Grade; }
};

class ReadGradeConfig : public Singleton<ReadGradeConfig> {
 public:
  void createGradeConfig();

  int getMaxGrade() const { return MaxGrade; }  // that of the last row
  GradeConfig* getGradeConfigByGrade(int grade) const { return grades.find(grade); }
  GradeConfig* getNextGradeConfigByGrade(int grade) const;  // of the highest grade: its own
  std::string getGradePinNameByGrade(int grade) const;
  GradeConfig* getGradeConfigByCourage(int courage) const;  // never the highest grade

 private:
  ConfigTable<GradeConfig> grades;
  int MaxGrade = 0;
};
