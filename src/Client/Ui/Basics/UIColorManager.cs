/*
 * Names fixed colours for the UI. The constructor takes channels from 0 to 1, FromBytes from 0 to
 * 255.
 */
namespace Yorunami.Client;

public static class UIColorManager
{
    /// <summary>
    /// Both are invisible, but a fade that starts from one of them passes through white here, and
    /// through black in BlackAlpha.
    /// </summary>
    public static readonly Color WhiteAlpha = new(1, 1, 1, 0);
    public static readonly Color BlackAlpha = new(0, 0, 0, 0);
    public static readonly Color OrangeRed = new(1, 0.28f, 0);
    public static readonly Color UnitRed = Color.FromBytes(245, 0, 92);
    public static readonly Color Orange = Color.FromBytes(255, 150, 0);
    public static readonly Color OrangeF8B200 = new(1, 0.7f, 0);
    public static readonly Color OrangeF8D200 = Color.FromBytes(248, 210, 0);
    public static readonly Color YellowRice = Color.FromBytes(255, 255, 150);
    public static readonly Color SkyBlue = new(0, 0.784f, 1);
    public static readonly Color LightPurple = new(0.588f, 0.392f, 1);
    public static readonly Color Rosiness = Color.FromBytes(255, 0, 65);
}
