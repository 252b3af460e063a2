namespace Yorunami.Client;

/// <summary>The two groups of sounds that the developers' panel can switch on and off.</summary>
public enum SoundLayer
{
    BACKGOUND = 1,
    SOUNDEFFECT = 50,
}
