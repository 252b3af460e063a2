namespace Yorunami.Client;

public sealed class FirstClearRewardAnima : Celebration
{
    [Wired] public SceneObject rewardGrid = null!;
    [Wired] public Template rewardItem = null!;

    /// <summary>Returns a completion that comes when the popup has gone, or null if it couldn't be opened.</summary>
    public static Completion? Open(List<FirstClearData> rewards)
    {
        var popup = ResoucesManage
            .LoadPrefab<FirstClearRewardAnima>(PrefabPaths.BATTLE_RESULT_FIRST_CLEAR_ANIMA_PATH, SceneConstant.UIContainer);
        popup?.SetData(rewards);
        return popup?.Gone;
    }

    public void SetData(List<FirstClearData> firstClearItems)
    {
        foreach (var reward in SoltClearItems(firstClearItems))
            rewardItem.Copy(rewardGrid).Get<GetRewardItem>()!.SetData(reward);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        UiSound.Play("65_1stClear");
    }

    // The types with the highest numbers come first: money, then items, discs and units.
    private static IEnumerable<FirstClearData> SoltClearItems(List<FirstClearData> rewards) =>
        rewards.OrderByDescending(reward => reward.type);
}
