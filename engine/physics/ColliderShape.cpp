/*
 * Finds the box around a form and the point where a ray enters it, choosing the method by the
 * form's kind. The ray helpers for box, capsule and hull work in the form's own space: Raycast
 * turns the ray into that space and the normal back out, while a sphere is met directly in the
 * world. These helpers expect a unit direction, treat a ray that starts inside as a miss, and
 * leave a usable hit only when they return true. Questions about triangles go on to CollisionMesh.
 */
#include "engine/physics/ColliderShape.h"

namespace Engine {
namespace {

// Cuts the ray with three pairs of opposite faces: it meets the box if it enters the last pair
// before it leaves the first. With half sizes of 1, a ray from (-3, 0, 0) along +x enters at 3 - 1
// = 2 and leaves at 4, which gives distance 2 and normal (-1, 0, 0).
bool MeetsBox(Vector3 extents, Vector3 origin, Vector3 direction, float length, MeshHit& hit) {
    const float from[] = {origin.X, origin.Y, origin.Z};
    const float way[] = {direction.X, direction.Y, direction.Z};
    const float half[] = {extents.X, extents.Y, extents.Z};
    float enter = -Far;
    float leave = length;
    int face = 0;
    for (int i = 0; i < 3; ++i) {
        // A ray that runs along these two faces never crosses them, so it must already lie between
        // them. This also keeps the division below away from zero.
        if (std::abs(way[i]) < 1e-12f) {
            if (std::abs(from[i]) > half[i]) return false;
            continue;
        }
        const float inverse = 1 / way[i];
        const float center = -from[i] * inverse;
        const float reach = half[i] * std::abs(inverse);
        if (center - reach > enter) {
            enter = center - reach;
            face = i;
        }
        leave = std::min(leave, center + reach);
    }
    // `enter` is negative when the origin is inside or the box lies behind it. `leave` began at
    // `length`, so a box beyond the end of the ray fails here too.
    if (enter < 0 || enter > leave) return false;
    hit.Distance = enter;
    const float sign = way[face] > 0 ? -1.0f : 1.0f;
    hit.Normal = {face == 0 ? sign : 0, face == 1 ? sign : 0, face == 2 ? sign : 0};
    return true;
}

// Takes the nearer root of the quadratic. For radius 1 and an origin 3 m away, aimed at the
// centre: along = -3, outside = 9 - 1 = 8, root = 9 - 8 = 1, distance = 3 - 1 = 2.
bool MeetsSphere(Vector3 center, float radius, Vector3 origin, Vector3 direction, float length,
                 MeshHit& hit) {
    const Vector3 away = origin - center;
    const float along = Dot(away, direction);
    const float outside = away.SquaredLength() - radius * radius;
    if (outside <= 0 || along >= 0) return false;
    const float root = along * along - outside;
    if (root < 0) return false;
    const float distance = -along - std::sqrt(root);
    if (distance > length) return false;
    hit.Distance = distance;
    hit.Normal = (away + direction * distance) / radius;
    return true;
}

bool MeetsCapsule(float stem, float radius, Vector3 origin, Vector3 direction, float length,
                  MeshHit& hit) {
    const Vector3 nearest{0, std::clamp(origin.Y, -stem, stem), 0};
    // An origin within the stem can lie outside both cap spheres, and the ray would then meet the
    // inner half of one of them.
    if ((origin - nearest).SquaredLength() <= radius * radius) return false;
    // The wall of the endless cylinder, then the caps.
    const float a = direction.X * direction.X + direction.Z * direction.Z;
    const float b = origin.X * direction.X + origin.Z * direction.Z;
    const float c = origin.X * origin.X + origin.Z * origin.Z - radius * radius;
    const float root = b * b - a * c;
    // With `a` near zero the ray runs along the stem and can only meet a cap.
    if (root >= 0 && a > 1e-12f) {
        const float distance = (-b - std::sqrt(root)) / a;
        const Vector3 point = origin + direction * distance;
        // Past the ends of the stem the endless wall is not part of the capsule, so the caps
        // decide.
        if (distance >= 0 && distance <= length && std::abs(point.Y) <= stem) {
            hit.Distance = distance;
            hit.Normal = Vector3{point.X, 0, point.Z} / radius;
            return true;
        }
    }
    bool isHit = false;
    for (const float end : {-stem, stem}) {
        if (!MeetsSphere({0, end, 0}, radius, origin, direction, length, hit)) continue;
        // The second cap counts only if it is no farther than the first.
        length = hit.Distance;
        isHit = true;
    }
    return isHit;
}

// Faces that look against the ray are entered, the others left; the hull is met if the last entry
// comes before the first exit.
bool MeetsHull(const ConvexHull& hull, Vector3 origin, Vector3 direction, float length,
               MeshHit& hit) {
    float enter = -Far;
    float leave = length;
    for (const ConvexHull::Face& face : hull.Faces()) {
        const float speed = Dot(face.Normal, direction);
        const float height = Dot(face.Normal, origin) - face.Distance;
        if (std::abs(speed) < 1e-12f) {
            if (height > 0) return false;
            continue;
        }
        const float distance = -height / speed;
        if (speed > 0) {
            leave = std::min(leave, distance);
        } else if (distance > enter) {
            enter = distance;
            hit.Normal = face.Normal;
        }
    }
    if (enter < 0 || enter > leave) return false;
    hit.Distance = enter;
    return true;
}

}  // namespace

Box ColliderShape::BoundsAt(const Pose& pose) const {
    switch (Form) {
        case Kind::Sphere:
            return BoxAround(pose.Position, {Radius, Radius, Radius});
        case Kind::Capsule: {
            // The turned stem reaches equally far to both sides of the centre, so one end is
            // enough. A stem of 0.5 with radius 0.3 that lies along x gives half sizes (0.8, 0.3,
            // 0.3).
            const Vector3 stem = pose.Rotation * Extents;
            return BoxAround(pose.Position, {std::abs(stem.X) + Radius, std::abs(stem.Y) + Radius,
                                             std::abs(stem.Z) + Radius});
        }
        case Kind::Box:
            return BoxAt(BoxAround({}, Extents), pose);
        case Kind::Hull:
            return BoxAt(Hull->Bounds(), pose);
        case Kind::Mesh:
            return BoxAt(Mesh->Bounds(), pose);
    }
    return {};
}

bool ColliderShape::MayTouch(const Pose& pose, const Box& region) const {
    if (Form != Kind::Mesh) return AreTouching(BoundsAt(pose), region);
    // The region is brought into the mesh's space, so that no triangle has to be moved.
    return Mesh->HasTrianglesNear(BoxAt(region, pose.Inverse()));
}

bool ColliderShape::Raycast(const Pose& pose, Vector3 origin, Vector3 direction, float length,
                            MeshHit& hit) const {
    if (Form == Kind::Sphere)
        return MeetsSphere(pose.Position, Radius, origin, direction, length, hit);
    const Quaternion toLocal = pose.Rotation.Inverse();
    const Vector3 from = toLocal * (origin - pose.Position);
    const Vector3 way = toLocal * direction;
    bool isHit = false;
    switch (Form) {
        case Kind::Sphere:
            break;
        case Kind::Box:
            isHit = MeetsBox(Extents, from, way, length, hit);
            break;
        case Kind::Capsule:
            isHit = MeetsCapsule(Extents.Y, Radius, from, way, length, hit);
            break;
        case Kind::Hull:
            isHit = MeetsHull(*Hull, from, way, length, hit);
            break;
        case Kind::Mesh:
            isHit = Mesh->Raycast(from, way, length, hit);
            break;
    }
    // Turning and shifting keep lengths, so the distance holds in the world as it is; only the
    // normal has to be turned.
    if (isHit) hit.Normal = pose.Rotation * hit.Normal;
    return isHit;
}

}  // namespace Engine
