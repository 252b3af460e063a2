namespace Yorunami.Client;

/// <summary>The figure beside it nods with the beat, deeper the louder the music is.</summary>
public sealed class NodsToMusic : Component
{
    /// <summary>Rates a second: of the head as it goes down and comes up, and of the ear that gets used to a loudness.</summary>
    private const float Down = 22, Up = 7, Habituation = 2;

    private const float FullNodAt = 0.12f;

    private Figure? figure;
    private float usual;

    protected override void OnFrame()
    {
        figure ??= Get<Figure>();
        var level = SoundMeter.Level;
        usual = float.Lerp(usual, level, 1 - MathF.Exp(-Habituation * Clock.UnscaledDelta));
        var nod = Math.Clamp((level - usual) / FullNodAt, 0, 1);
        figure?.Nod = float.Lerp(figure.Nod, nod, 1 - MathF.Exp(-(nod > figure.Nod ? Down : Up) * Clock.UnscaledDelta));
    }
}
