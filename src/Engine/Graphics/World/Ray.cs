/*
 * Describes a line for picking, with distances counted in lengths of Direction.
 */
namespace Yorunami.Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction);
