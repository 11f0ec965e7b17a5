#!/usr/bin/env python3
"""Writes damaged copies of a record or table, each with one mistake, in a folder named after it.

    tools/damage.py content/resources/CODEX.json /tmp/broken
    for folder in /tmp/broken/*/; do ... "$folder/CODEX.json" ...; done

The same call writes the same copies.
"""

import argparse
import copy
import json
import pathlib
import random
import re

WRONG_VALUES = {
    "null": None,
    "a text": "wrong",
    "an empty text": "",
    "minus one": -1,
    "a huge number": 10**30,
    "a fraction": 0.5,
    "a list": [],
    "a record": {},
}


def places(value, path=()):
    """Every value below this one, by the keys that lead there."""
    inner = value.items() if isinstance(value, dict) else enumerate(value) if isinstance(value, list) else ()
    for key, child in inner:
        yield path + (key,)
        yield from places(child, path + (key,))


def changed(document, path, change):
    document = copy.deepcopy(document)
    parent = document
    for key in path[:-1]:
        parent = parent[key]
    change(parent, path[-1])
    return json.dumps(document, ensure_ascii=False)


def damaged_values(document):
    """Pairs of a name and a text that is sound JSON with a wrong content."""
    for path in places(document):
        name = ".".join(map(str, path))
        yield f"without {name}", changed(document, path, lambda parent, key: parent.pop(key))
        for kind, wrong in WRONG_VALUES.items():
            yield f"{name} is {kind}", changed(document, path, lambda parent, key: parent.__setitem__(key, wrong))
        if isinstance(path[-1], int):
            yield f"{name} twice", changed(document, path, lambda parent, key: parent.insert(key, parent[key]))


def damaged_bytes(text, dice):
    """Pairs of a name and bytes as a failing disk or a broken download leaves them."""
    yield "empty", b""
    yield "only zeros", bytes(len(text))
    yield "another encoding", text.decode(errors="replace").encode("utf-16")
    for _ in range(10):
        place = dice.randrange(len(text))
        yield f"cut at {place}", text[:place]
        yield f"zeros from {place}", text[:place] + bytes(len(text) - place)
        yield f"another byte at {place}", text[:place] + bytes([dice.randrange(256)]) + text[place + 1 :]


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("file", type=pathlib.Path, metavar="FILE")
    parser.add_argument("folder", type=pathlib.Path, metavar="FOLDER")
    parser.add_argument("--most", type=int, default=500, metavar="COPIES", help="of wrong values, chosen at random")
    options = parser.parse_args()

    dice = random.Random(options.file.name)
    text = options.file.read_bytes()
    if not text:
        parser.error(f"{options.file} is empty")
    values = list(damaged_values(json.loads(text)))
    copies = list(damaged_bytes(text, dice))
    copies += [(name, text.encode()) for name, text in dice.sample(values, min(options.most, len(values)))]
    for number, (name, content) in enumerate(copies):
        plain_name = re.sub(r"[^\w .-]", "_", name)[:80]
        folder = options.folder / f"{number:03} {plain_name}"
        folder.mkdir(parents=True, exist_ok=True)
        (folder / options.file.name).write_bytes(content)
    print(f"{len(copies)} damaged copies in {options.folder}")


main()
