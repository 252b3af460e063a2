namespace Yorunami.Client;

/// <summary>Lets the figure on the same object nod with the beat of the music. A strong beat makes a deep nod.</summary>
public sealed class NodsToMusic : Component
{
    // How fast the values follow the music. At a rate of 1, a value is two thirds of the way to its target after a second.
    private const float RateDown = 22, RateUp = 7, RateOfUsualLevel = 2;

    // By how much a beat has to be louder than usual for the deepest nod.
    private const float FullNodAt = 0.12f;

    private Figure? figure;
    private float usualLevel;

    protected override void OnFrame()
    {
        figure ??= Get<Figure>();
        if (figure is null) return;

        var level = SoundMeter.Level;
        usualLevel = float.Lerp(usualLevel, level, ShareAt(RateOfUsualLevel));
        var nod = Math.Clamp((level - usualLevel) / FullNodAt, 0, 1);
        figure.Nod = float.Lerp(figure.Nod, nod, ShareAt(nod > figure.Nod ? RateDown : RateUp));
    }

    // By which share of the remaining distance a value comes nearer to its target in this frame.
    private static float ShareAt(float rate) => 1 - MathF.Exp(-rate * Clock.UnscaledDelta);
}
