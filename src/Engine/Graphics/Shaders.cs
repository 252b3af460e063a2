namespace Yorunami.Engine;

/// <summary>The shaders that a <see cref="Material"/> can name. Any other name draws as texture times colour.</summary>
public static class Shaders
{
    /// <summary>Takes the colour out.</summary>
    public const string Grey = "Grey";

    /// <summary>Flashes by "White" and pales by "Grey" (both 0 unless set).</summary>
    public const string Figure = "Figure";

    /// <summary>The picture's outline, filled with "_Color" (white unless set).</summary>
    public const string Whitening = "Resources/Material/WhitecolorationShader";

    /// <summary>
    /// A band of light, "_Width" wide, where "_X" · x + "_Y" · y equals "_StartPoint"; x and y run from 0 to 1 across what is
    /// drawn.
    /// </summary>
    public const string Shine = "QVM/UI/Default";
}
