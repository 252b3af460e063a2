namespace Yorunami.Client;

/// <summary>The two pieces that play in the studio.</summary>
public sealed record StudioMusic(string Cue, string TitleKey, float BeatsPerMinute)
{
    public static readonly StudioMusic Day = new("home-day", "homeDayMusic", 102),
        Night = new("home-night", "homeNightMusic", 84);

    /// <summary>None while another screen's music plays.</summary>
    public static StudioMusic? Playing => SoundControll.GetInstance().Music?.Clip?.Name is { } clip
        ? clip == Day.Cue ? Day : clip == Night.Cue ? Night : null
        : null;

    public void Play() => SoundControll.GetInstance().CreateSound(Cue, isInGraualy: true);
}
