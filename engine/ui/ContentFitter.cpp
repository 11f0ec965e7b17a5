/*
 * On coming into use, the fitter makes element trees rebuild and marks its rectangle for layout.
 */
#include "engine/ui/ContentFitter.h"

#include "engine/scene/Register.h"
#include "engine/ui/ElementTree.h"

namespace Engine {

void ContentFitter::OnEnabled() {
    ElementTree::PartsChanged();
    Layout::Mark(RectTransform::Of(GetObject()));
}

namespace {

REGISTER_COMPONENT(ContentFitter);

}  // namespace
}  // namespace Engine
