/*
 * Lists nine positions in rows of three, from upper left to lower right.
 */
namespace Yorunami.Engine;

public enum TextAlignment
{
    UpperLeft, UpperCentre, UpperRight,
    Left, Centre, Right,
    LowerLeft, LowerCentre, LowerRight,
}
