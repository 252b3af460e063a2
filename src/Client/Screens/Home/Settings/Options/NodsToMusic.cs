namespace Yorunami.Client;

/// <summary>Lets the figure on the same object nod with the beat of the music. A strong beat makes a deep nod.</summary>
public sealed class NodsToMusic : Component
{
    // How fast the head moves down and up. A higher rate is faster.
    private const float Down = 22, Up = 7;

    // How fast usual follows the loudness. A higher rate is faster.
    private const float Habituation = 2;

    // By how much a beat has to be louder than usual for the deepest nod.
    private const float FullNodAt = 0.12f;

    private Figure? figure;

    // The average loudness of the last moments.
    private float usual;

    protected override void OnFrame()
    {
        figure ??= Get<Figure>();
        if (figure is null) return;

        var level = SoundMeter.Level;
        usual = float.Lerp(usual, level, ShareAt(Habituation));
        var nod = Math.Clamp((level - usual) / FullNodAt, 0, 1);
        figure.Nod = float.Lerp(figure.Nod, nod, ShareAt(nod > figure.Nod ? Down : Up));
    }

    // By which share of the remaining distance a value comes nearer to its target in this frame.
    private static float ShareAt(float rate) => 1 - MathF.Exp(-rate * Clock.UnscaledDelta);
}
