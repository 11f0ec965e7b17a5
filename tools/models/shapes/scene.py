"""From meshes under construction to Blender's objects, and from those to a .glb file.

The engine negates x when it reads a glTF file, so the file shows the bike looking along +z with
its right side at −x. Blender turns the file's y up into its own z up: game (x, y, z) is
(−x, −z, y) in Blender.
"""

import bpy
import numpy as np
from mathutils import Matrix, Vector

BLENDER_FROM_GAME = Matrix(((-1, 0, 0), (0, 0, -1), (0, 1, 0)))

FILE_FROM_BLENDER = Matrix(((1, 0, 0, 0), (0, 0, 1, 0), (0, -1, 0, 0), (0, 0, 0, 1)))

# Edges sharper than this are drawn as edges, all others are smoothed away.
SMOOTH_UP_TO_DEG = 38


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def to_blender(point):
    return BLENDER_FROM_GAME @ Vector(point)


def add_pivot(name, position=(0, 0, 0), parent=None, pitch_deg=0.0):
    """An empty node. Positive pitch lowers its front."""
    pivot = bpy.data.objects.new(name, None)
    pivot.empty_display_size = 0.1
    bpy.context.scene.collection.objects.link(pivot)
    tilt = Matrix.Rotation(np.radians(pitch_deg), 4, "X")
    _place(pivot, Matrix.Translation(to_blender(position)) @ tilt, parent)
    return pivot


def add_marker(name, bone_matrix, parent):
    """An empty node that lies exactly as a bone with this matrix does once both are exported."""
    marker = bpy.data.objects.new(name, None)
    marker.empty_display_size = 0.05
    bpy.context.scene.collection.objects.link(marker)
    # Nodes have their axes turned to the file's, bones keep Blender's.
    _place(marker, bone_matrix @ FILE_FROM_BLENDER, parent)


def add_object(
    name, mesh, materials, uv_of_face, parent=None, pivot=None, smooth_deg=SMOOTH_UP_TO_DEG, shades=None
):
    """`uv_of_face(mesh, face number)` gives texture positions to faces that brought none. The
    object turns about `pivot`, or with its parent's if there is none. `shades` darkens its points: 1 leaves
    them as they are."""
    data = bpy.data.meshes.new(name)
    place = parent.matrix_world.copy() if parent else Matrix.Identity(4)
    if pivot is not None:
        place.translation = to_blender(pivot)
    into_place = place.inverted()
    points = [into_place @ to_blender(point) for point in mesh.points]
    data.from_pydata(points, [], [tuple(face) for face in mesh.faces])

    slots = sorted({finish.material for finish in mesh.finishes})
    for slot in slots:
        data.materials.append(materials[slot])
    layer = data.uv_layers.new(name="UVMap")
    for number, polygon in enumerate(data.polygons):
        polygon.material_index = slots.index(mesh.finishes[number].material)
        polygon.use_smooth = True
        uvs = mesh.uvs[number] if mesh.uvs[number] is not None else uv_of_face(mesh, number)
        for loop, uv in zip(polygon.loop_indices, uvs):
            layer.data[loop].uv = uv
    data.use_auto_smooth = True
    data.auto_smooth_angle = np.radians(smooth_deg)

    made = bpy.data.objects.new(name, data)
    bpy.context.scene.collection.objects.link(made)
    _place(made, place, parent)
    _share_out(made, mesh.groups)
    if shades is not None:
        colours = data.color_attributes.new("Shade", "FLOAT_COLOR", "POINT")
        seen = np.asarray(shades, dtype=np.float32) ** 2.2
        colours.data.foreach_set("color", np.column_stack([seen, seen, seen, np.ones_like(seen)]).ravel())
    _weld(data)
    return made


def bind(node, armature):
    """Lets the armature's bones move the points that name them."""
    node.modifiers.new("Armature", "ARMATURE").object = armature


def export(path, roots, with_animation=False, with_shades=False):
    bpy.ops.object.select_all(action="DESELECT")
    for root in roots:
        for node in [root, *root.children_recursive]:
            node.select_set(True)
    bpy.ops.export_scene.gltf(
        filepath=str(path),
        export_format="GLB",
        use_selection=True,
        export_yup=True,
        export_apply=False,
        export_tangents=False,
        export_colors=with_shades,
        export_animations=with_animation,
        export_force_sampling=True,
        export_frame_step=2,
        export_nla_strips=True,
        export_def_bones=False,
        export_optimize_animation_size=True,
        export_anim_single_armature=True,
    )


def _share_out(node, groups):
    """`groups` holds for each point the bones that move it, with their shares."""
    for number, shares in enumerate(groups):
        for bone, share in shares.items():
            group = node.vertex_groups.get(bone) or node.vertex_groups.new(name=bone)
            group.add([number], share, "REPLACE")


def _weld(data):
    """Joins points that lie on one another, so that light runs smoothly across pieces."""
    import bmesh

    work = bmesh.new()
    work.from_mesh(data)
    bmesh.ops.remove_doubles(work, verts=work.verts, dist=0.0004)
    bmesh.ops.dissolve_degenerate(work, edges=work.edges, dist=0.0004)
    work.to_mesh(data)
    work.free()


def _place(node, world, parent):
    if parent:
        node.parent = parent
        node.matrix_parent_inverse = Matrix.Identity(4)
        node.matrix_basis = parent.matrix_world.inverted() @ world
    else:
        node.matrix_basis = world
    bpy.context.view_layer.update()
