namespace Yorunami.Client;

/// <summary>The row of a range of places in the ranking, with the rewards for them.</summary>
public sealed class RankBand : Component
{
    private const float BoxScale = 0.88f;

    [Wired] public SceneObject awards = null!, myBg = null!;
    [Wired] public Text rankText = null!;

    /// <param name="band">The record of the range. Of its places, it has only the last one.</param>
    public void SetData(MRaidBossSocietyPtReward band, int first, bool hasOwnGuild)
    {
        // The last range is open, and its text ends with the "～".
        var last = band.ranking < RaidPlace.None ? Place(band.ranking) : "";
        var places = first == band.ranking ? last : $"{Place(first)} ～ {last}";
        rankText.Value = hasOwnGuild ? $"<color=#FBE600FF>{places}</color>" : places;
        myBg.SetActive(hasOwnGuild);
        foreach (var award in band.Awards) AwardBox.Under(awards, award, BoxScale);
    }

    private static string Place(int rank) => $"{rank} {LanguageManager.Get("raidBoss16")}";
}
