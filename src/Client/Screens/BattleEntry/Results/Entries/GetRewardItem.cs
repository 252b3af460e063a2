namespace Yorunami.Client;

/// <summary>The row of one reward in the popup of a first clear.</summary>
public sealed class GetRewardItem : RewardRow
{
    [Wired] public Counter countValue = null!;

    public FirstClearData? reward { get; private set; }

    public void SetData(FirstClearData value)
    {
        reward = value;
        Show(value.type, value.mId);
        countValue.Show(value.num);
    }
}
