#pragma once
#include "engine/core/Inject.h"
#include "net/Http.h"

namespace tools {

// Adds an edited case to the examples of its scheme, for all users.
struct AddPaveCaseRequestData {
    int rel_id = 0;        // id of the scheme
    QString rel_products;  // block to stone
    QByteArray thumb;
    int belong_to = 1;                  // 1 a pattern, 2 a border line
    QByteArray case_img, z_img, b_img;  // case_img: the whole; z_img, b_img: corner and strip of a border line
};
BOOST_DESCRIBE_STRUCT(AddPaveCaseRequestData, (), (rel_id, rel_products, thumb, belong_to, case_img, z_img, b_img))

struct AddPaveCaseRequest : net::Once<net::PostRequest<"third_tools/addPaveCase", AddPaveCaseRequestData>> {};
struct PaveAddCaseSignal2Cmd : engine::Signal<AddPaveCaseRequestData> {};

class PaveAddCaseCmd : public engine::Command {
    Q_OBJECT
    void Execute() override { Hold(Run(Arg<AddPaveCaseRequestData>())); }
    engine::Task Run(AddPaveCaseRequestData data);
};

}  // namespace tools
