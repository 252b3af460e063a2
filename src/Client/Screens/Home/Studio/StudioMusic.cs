namespace Yorunami.Client;

/// <summary>A piece of music for the home screen. There is one for the day and one for the night.</summary>
/// <param name="Cue">The piece's name in the sound table.</param>
public sealed record StudioMusic(string Cue, string TitleKey, float BeatsPerMinute)
{
    public static readonly StudioMusic Day = new("home-day", "homeDayMusic", 102),
        Night = new("home-night", "homeNightMusic", 84);

    /// <summary>The piece that plays now, or null if it is neither that of the day nor that of the night.</summary>
    public static StudioMusic? Playing
    {
        get
        {
            var clip = SoundControll.GetInstance().Music?.Clip?.Name;
            if (clip == Day.Cue) return Day;
            return clip == Night.Cue ? Night : null;
        }
    }

    public void Play() => SoundControll.GetInstance().CreateSound(Cue, isInGraualy: true);
}
