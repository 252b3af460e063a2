namespace Yorunami.Client;

/// <summary>A rank with its stars and its rate.</summary>
public sealed class StarProbabilityTitle : Component
{
    private static readonly Color Rare = Color.FromBytes(232, 126, 0);

    [Wired] public List<Image> StarImgList = [];
    [Wired] public Text probatilityTxt = null!;

    /// <summary>Without it, the rate keeps the template's colour.</summary>
    public Text? titleTxt;

    public int StartLevel = 1;

    public void SetData(MGacha? gacha)
    {
        if (gacha is null) return;
        foreach (var (index, star) in StarImgList.Index()) star.Owner.SetActive(index < StartLevel);
        probatilityTxt.Value = gacha.RateOf(StartLevel) + "%";
        if (titleTxt == null) return;
        titleTxt.Value = GetStarTxt();
        titleTxt.Color = probatilityTxt.Color = GetTxtColor();
    }

    private Color GetTxtColor() => StartLevel >= GachaEffect.FirstRareRank ? Rare : Color.White;

    private string GetStarTxt() => StartLevel switch
    {
        2 => "NORMAL<size=24>+</size>",
        3 => "RARE",
        4 => "SUPER RARE",
        5 => "MEGA RARE",
        _ => "NORMAL",
    };
}
