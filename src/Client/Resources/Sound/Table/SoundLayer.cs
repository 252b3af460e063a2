namespace Yorunami.Client;

/// <summary>The two groups of sounds that the developers' panel can switch on and off.</summary>
public enum SoundLayer
{
    /// <summary>A layer that no cue has. The game's music has the layer of <see cref="SoundType.BGM"/>.</summary>
    BACKGOUND = 1,

    SOUNDEFFECT = 50,
}
