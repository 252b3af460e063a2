namespace Yorunami.Client;

/// <summary>A window that lists the rewards which the player has just received.</summary>
public sealed class AwardListView : RaidWindow
{
    private const float RowHeight = 80, HeightAroundRows = 184;
    private const int MostRowsShown = 5;

    [Wired] public SceneObject rows = null!;
    [Wired] public AwardRow itemPrefab = null!;

    public static void Show(IReadOnlyList<AwardData> awards)
    {
        Open<AwardListView>(PrefabPaths.RAID_AWARD_VIEW)?.SetData(awards);
        UiSound.Play("_09_Reward");
    }

    public void SetData(IReadOnlyList<AwardData> awards)
    {
        GameUtilTool.ClearChild(rows);
        foreach (var award in awards) itemPrefab.CopyTo(rows).SetData(award);
        amContent.Height = HeightAroundRows + RowHeight * Math.Clamp(awards.Count, 1, MostRowsShown);
    }

    // During the tutorial, the guide goes on when this window has been closed.
    protected override void OnDestroyed() => GlobalEvent.inst.Dispatch(GlobalEventType.OnMonoDestroy, this);
}
