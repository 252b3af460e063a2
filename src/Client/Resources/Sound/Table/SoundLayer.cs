namespace Yorunami.Client;

/// <summary>The layers as the developer switches tell them apart.</summary>
public enum SoundLayer
{
    BACKGOUND = 1,
    SOUNDEFFECT = 50,
}
