namespace Yorunami.Client;

/// <summary>The row of a range of places in the ranking, with the rewards for them.</summary>
public sealed class RankBand : Component
{
    private const float BoxScale = 0.88f;

    [Wired] public SceneObject awards = null!, myBg = null!;
    [Wired] public Text rankText = null!;

    /// <param name="band">The record of the range. Of its places, it has only the last one.</param>
    /// <param name="isOwn">Whether the player's guild has one of these places.</param>
    public void SetData(MRaidBossSocietyPtReward band, int first, bool isOwn)
    {
        var last = band.ranking < RaidPlace.None ? Place(band.ranking) : "";
        var places = first == band.ranking ? last : $"{Place(first)} ～ {last}";
        rankText.Value = isOwn ? $"<color=#FBE600FF>{places}</color>" : places;
        myBg.SetActive(isOwn);
        foreach (var award in band.Awards) AwardBox.Under(awards, award, BoxScale);
    }

    private static string Place(int rank) => $"{rank} {LanguageManager.Get("raidBoss16")}";
}
