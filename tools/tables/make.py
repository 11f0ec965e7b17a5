#!/usr/bin/env python3
"""Writes the tables that follow a rule: content/resources/NAME.json, the names in them, and the circuits' scenes.

Tables that it does not write are kept by hand beside them. The test of all tables says whether
both fit together. Run it after each change here:

    tools/tables/make.py
"""

import json
from pathlib import Path

import cards
import circuits
import competition
import names
import packs
import rewards
import shop

CONTENT = Path(__file__).resolve().parents[2] / "content"


def line(value):
    return json.dumps(value, ensure_ascii=False)


def write_table(name, table):
    """A row a line, so that a change shows which rows it touched."""
    if isinstance(table, list):
        text = "[\n" + ",\n".join("  " + line(row) for row in table) + "\n]\n"
    else:
        members = []
        for key, value in table.items():
            if isinstance(value, list):
                rows = ",\n".join("    " + line(row) for row in value)
                members.append(f"  {line(key)}: [\n{rows}\n  ]")
            else:
                members.append(f"  {line(key)}: {line(value)}")
        text = "{\n" + ",\n".join(members) + "\n}\n"
    (CONTENT / "resources" / f"{name}.json").write_text(text, encoding="utf-8")


def write_made(address, value):
    """A member a line, and a short one beside it."""
    members = ",\n".join(f"  {line(key)}: {line(member)}" for key, member in value.items())
    text = f"// Made by tools/tables.\n{{\n{members}\n}}\n"
    (CONTENT / f"{address}.json").write_text(text, encoding="utf-8")


def write_texts(folder, file, texts):
    path = CONTENT / "texts" / folder
    path.mkdir(parents=True, exist_ok=True)
    text = json.dumps(dict(sorted(texts.items())), ensure_ascii=False, indent=4)
    (path / f"{file}.json").write_text(text + "\n", encoding="utf-8")


def main():
    for module in (cards, circuits, competition, packs, rewards, shop):
        for name, table in module.tables().items():
            write_table(name, table)
    for address, value in circuits.files().items():
        write_made(address, value)
    write_texts("names", "Tables", names.TEXTS)


if __name__ == "__main__":
    main()
