#pragma once

namespace Engine {

/// A place in a list, held by the listed thing itself: joining and leaving allocate nothing, and a
/// thing that ends leaves by itself.
class Link {
public:
    Link() = default;
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;
    ~Link() { Unlink(); }

    bool IsLinked() const { return _next != nullptr; }
    void Unlink() {
        if (!_next) return;
        _previous->_next = _next;
        _next->_previous = _previous;
        _previous = _next = nullptr;
    }

private:
    template <class T>
    friend class LinkedList;

    void InsertBefore(Link& place) {
        Unlink();
        _previous = place._previous;
        _next = &place;
        _previous->_next = this;
        place._previous = this;
    }

    Link* _previous = nullptr;
    Link* _next = nullptr;
};

/// A ring of things that derive from Link. It owns none of them.
template <class T>
class LinkedList {
public:
    LinkedList() { _ends._previous = _ends._next = &_ends; }
    ~LinkedList() {
        while (!IsEmpty())
            _ends._next->Unlink();
        _ends._previous = _ends._next = nullptr;
    }

    bool IsEmpty() const { return _ends._next == &_ends; }
    T* First() const { return IsEmpty() ? nullptr : static_cast<T*>(_ends._next); }
    T* Last() const { return IsEmpty() ? nullptr : static_cast<T*>(_ends._previous); }
    T* After(T& item) const { return Item(static_cast<Link&>(item)._next); }
    T* Before(T& item) const { return Item(static_cast<Link&>(item)._previous); }

    void Add(T& item) { static_cast<Link&>(item).InsertBefore(_ends); }
    void AddAfter(T& item, T* earlier) {
        Link* next = earlier ? static_cast<Link*>(earlier)->_next : _ends._next;
        static_cast<Link&>(item).InsertBefore(*next);
    }
    /// Takes all of `other` behind its own.
    void Append(LinkedList& other) {
        while (T* item = other.First())
            Add(*item);
    }

private:
    T* Item(Link* link) const { return link == &_ends ? nullptr : static_cast<T*>(link); }

    Link _ends;
};

}  // namespace Engine
