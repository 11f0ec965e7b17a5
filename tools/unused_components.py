#!/usr/bin/env python3
"""Lists components that stand in no scene or template and that no code creates: dead code, or a forgotten place.

A base class counts as used by what derives from it. What only a test puts into a scene counts, too: it is ready for
authors, and known to work.
"""

import pathlib
import re

ROOT = pathlib.Path(__file__).resolve().parents[1]


def texts(folder, pattern):
    return [path.read_text(encoding="utf-8") for path in sorted((ROOT / folder).rglob(pattern))]


def main():
    code = texts("engine", "*.h") + texts("engine", "*.cpp") + texts("game", "*.h") + texts("game", "*.cpp")
    components = {name.rsplit("::", 1)[-1]
                  for text in code for name in re.findall(r"^REGISTER_COMPONENT\(([\w:]+)", text, re.M)}
    # "Camera": { ... }, "Place/Camera": { ... } and "Place/Camera.FieldOfView": 40
    used = {name for text in texts("content", "*.json") + texts("tests", "*.cpp")
            for names in re.findall(r'["/](\w+)"\s*:\s*\{|["/](\w+)\.\w+"\s*:', text) for name in names}
    bases = {}
    for text in code:
        used |= {name.rsplit("::", 1)[-1] for name in re.findall(r"\b(?:\w*Add\w*|Requires)<([\w:]+)", text)}
        for name, parents in re.findall(r"^\s*class (\w+)(?: final)?\s*:\s*([^{;]+)\{", text, re.M):
            bases.setdefault(name, set()).update(re.findall(r"\b\w+\b", parents))

    waiting = [name for name in bases if name in used]
    while waiting:
        for parent in bases.get(waiting.pop(), ()):
            if parent not in used:
                used.add(parent)
                waiting.append(parent)
    print("\n".join(sorted(components - used)))


if __name__ == "__main__":
    main()
