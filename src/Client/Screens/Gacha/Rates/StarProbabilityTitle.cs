namespace Yorunami.Client;

/// <summary>Shows a rank of units: its stars, and how likely a gacha brings one of these units.</summary>
public sealed class StarProbabilityTitle : Component
{
    private static readonly Color Rare = Color.FromBytes(232, 126, 0);

    [Wired] public List<Image> StarImgList = [];
    [Wired] public Text probatilityTxt = null!;

    /// <summary>The rank's name, or null where only stars are shown. Then the probability keeps the template's colour.</summary>
    public Text? titleTxt;

    /// <summary>The rank's number of stars.</summary>
    public int StartLevel = 1;

    public void SetData(MGacha? gacha)
    {
        if (gacha is null) return;
        foreach (var (index, star) in StarImgList.Index()) star.Owner.SetActive(index < StartLevel);
        probatilityTxt.Value = gacha.RateOf(StartLevel) + "%";
        if (titleTxt == null) return;

        titleTxt.Value = GetStarTxt();
        titleTxt.Color = GetTxtColor();
        probatilityTxt.Color = GetTxtColor();
    }

    private Color GetTxtColor() => StartLevel >= GachaEffect.LowestRareStars ? Rare : Color.White;

    private string GetStarTxt() => StartLevel switch
    {
        2 => "NORMAL<size=24>+</size>",
        3 => "RARE",
        4 => "SUPER RARE",
        5 => "MEGA RARE",
        _ => "NORMAL",
    };
}
