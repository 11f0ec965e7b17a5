"""The rider's bones in Blender, and his clips on them."""

import bpy
from mathutils import Matrix, Vector

from rider.skeleton import BONES, bones_in
from shapes import scene


def create(name, pose):
    """The armature at rest in this pose."""
    armature = bpy.data.objects.new(name, bpy.data.armatures.new(name))
    bpy.context.scene.collection.objects.link(armature)
    bpy.context.view_layer.objects.active = armature
    bpy.ops.object.mode_set(mode="EDIT")
    bones = bones_in(pose)
    for bone_name, parent in BONES.items():
        bone = bones[bone_name]
        made = armature.data.edit_bones.new(bone_name)
        made.head, made.tail = scene.to_blender(bone.Start), scene.to_blender(bone.End)
        made.align_roll(scene.to_blender(bone.Back))
        made.parent = armature.data.edit_bones[parent] if parent else None
    bpy.ops.object.mode_set(mode="OBJECT")
    return armature


def add_clip(armature, name, keys):
    """`keys` holds (second, pose). The clip becomes a track of its own, as the export wants it."""
    action = bpy.data.actions.new(name)
    armature.animation_data_create().action = action
    for second, pose in keys:
        _set_pose(armature, bones_in(pose))
        frame = second * bpy.context.scene.render.fps
        for bone in armature.pose.bones:
            bone.keyframe_insert("rotation_quaternion", frame=frame)
            if bone.parent is None:
                bone.keyframe_insert("location", frame=frame)
    track = armature.animation_data.nla_tracks.new()
    track.name = name
    track.strips.new(name, 0, action)
    track.mute = True
    armature.animation_data.action = None


def _set_pose(armature, bones):
    """Turns each bone against its parent so that the whole takes the pose."""
    wanted = {name: bone_matrix(bone) for name, bone in bones.items()}
    for name, parent in BONES.items():
        rest = armature.data.bones[name].matrix_local
        here = rest
        if parent:
            rest_parent = armature.data.bones[parent].matrix_local
            here = wanted[parent] @ rest_parent.inverted() @ rest
        bone = armature.pose.bones[name]
        previous = bone.rotation_quaternion.copy()
        location, rotation, _ = (here.inverted() @ wanted[name]).decompose()
        rotation.make_compatible(previous)
        bone.location = location if parent is None else (0, 0, 0)
        bone.rotation_quaternion = rotation


def bone_matrix(bone):
    """Blender's bones point along their own y; their z is our bones' back."""
    along, back = scene.to_blender(bone.Along), scene.to_blender(bone.Back)
    across = along.cross(back)
    matrix = Matrix((across, along, back)).transposed().to_4x4()
    matrix.translation = Vector(scene.to_blender(bone.Start))
    return matrix
