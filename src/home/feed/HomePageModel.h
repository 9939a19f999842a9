#pragma once
#include "models/HomePageModel.h"

namespace home {

class HomePageModel : public models::IHomePageModel {
 public:
    QStringList GetNewList(records::ENewPage page) const override { return _new.value(page); }
    void ClearNewList(records::ENewPage page) override;
    void InitNewList(records::ENewPage page, const QString& ids) override;
    void InitAllNewDict() override;

 private:
    QMap<records::ENewPage, QStringList> _new;
};

}  // namespace home
