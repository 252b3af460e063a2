namespace Yorunami.Client;

/// <summary>The light of the summon, by the stars that are lit.</summary>
public enum SummonMood
{
    Blue,
    Gold,
    Rose,
    Rainbow,
}
