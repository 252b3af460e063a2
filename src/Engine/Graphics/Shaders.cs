namespace Yorunami.Engine;

/// <summary>The names of the shaders that a <see cref="Material"/> can have. Any other name is the same as no material.</summary>
public static class Shaders
{
    public const string Grey = "Grey";

    /// <summary>Makes the picture white by the value "White", and grey by the value "Grey". Both are 0 unless set.</summary>
    public const string Figure = "Figure";

    /// <summary>Fills the picture's outline with the colour "_Color", which is white unless set.</summary>
    public const string Whitening = "Resources/Material/WhitecolorationShader";

    /// <summary>
    /// Draws a band of light across the picture. It is "_Width" wide and lies where "_X" · x + "_Y" · y equals "_StartPoint"; x
    /// and y run from 0 to 1 over the picture.
    /// </summary>
    public const string Shine = "QVM/UI/Default";
}
