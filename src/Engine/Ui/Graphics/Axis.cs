/*
 * Names a direction whose number also picks a vector's element, as in Image.PreferredSize, so the
 * order matters.
 */
namespace Yorunami.Engine;

public enum Axis
{
    Horizontal,
    Vertical,
}
