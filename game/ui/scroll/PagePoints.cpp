/*
 * Keeps a row of points in step with a carousel, recolouring them whenever the carousel reports a
 * new nearest index.
 */
#include "game/ui/scroll/PagePoints.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(PagePoints);

void PagePoints::OnCreated() {
    _carousel->OnScrollIndexChanged.Add(*this, &PagePoints::Mark);
}

void PagePoints::Mark(int index) {
    const Engine::Object& items = _carousel->ScrollRectMagnetic()->Content->GetObject();
    // Points are only ever added. When the carousel has fewer items than before, the surplus ones
    // are hidden below and used again later.
    while (GetObject().Children().size() < items.Children().size())
        _point->Copy(GetObject());
    const auto& points = GetObject().Children();
    for (std::size_t i = 0; i < points.size(); ++i) {
        points[i]->SetActive(i < items.Children().size());
        points[i]->Get<Engine::Graphic>()->Color =
            static_cast<int>(i) == index ? _brightColor : _color;
    }
}

}  // namespace Orvane
