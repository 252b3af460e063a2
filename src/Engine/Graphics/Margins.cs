/*
 * Holds one number per side as a mutable value; changing a copy leaves the source as it was.
 */
namespace Yorunami.Engine;

public record struct Margins(float Left, float Top, float Right, float Bottom);
