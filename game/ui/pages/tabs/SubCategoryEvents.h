#pragma once

namespace Orvane {

// The tabs inside a page of the menu. Category is that page's enumeration of them.

/// Asks for a tab. The page itself must be asked for separately.
template <class Category>
struct SubCategoryChangedEvent {
    Category NewCategory{};
};

/// The page has come into view: what its present tab shows may be old.
template <class Category>
struct RefreshSubCategoryEvent {};

}  // namespace Orvane
