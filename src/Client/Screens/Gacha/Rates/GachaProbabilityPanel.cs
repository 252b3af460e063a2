namespace Yorunami.Client;

/// <summary>A popup that shows how likely each number of stars and each unit is in the current gacha.</summary>
public sealed class GachaProbabilityPanel : PopupView
{
    public const int MostStars = 5;

    /// <summary>The headings in the list of units, one for each number of stars. The highest number comes first.</summary>
    [Wired] public List<StarProbabilityTitle> sptList = [];

    /// <summary>The numbers of stars and their probabilities once more, beside the list of units.</summary>
    [Wired] public List<StarProbabilityTitle> totals = [];

    [Wired] public GachaBanner bannerTitle = null!;
    [Wired] public Text titleTxt = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public SceneObject cont = null!, titleCont = null!;

    /// <summary>A note that the last unit of a multiple draw may have other probabilities than the listed ones.</summary>
    [Wired] public SceneObject seriesNote = null!;

    public void ShowData()
    {
        if (GachaManager.GetInstance().gachaData is not { } gacha) return;
        foreach (var title in sptList.Concat(totals)) title.SetData(gacha);
        titleTxt.Value = gacha.name + LanguageManager.Get("gachagailv");
        bannerTitle.Show(gacha, index: 0);
        seriesNote.SetActive(gacha.multipleFlg);
        ShowList(gacha);
    }

    protected override void OnOpening() => ShowData();

    private void ShowList(MGacha gacha)
    {
        ClearList();
        var unitsByStars = GachaProbabilityListData.PoolOf(gacha);
        foreach (var title in sptList)
        {
            title.Owner.SetParent(cont);
            var stars = title.StartLevel;
            foreach (var (index, pair) in unitsByStars[stars].Chunk(2).Index())
            {
                var row =
                    ResoucesManage.LoadPrefab<GachaProbabilityListItem>(PrefabPaths.GACHA_PROBABILITY_LIST_ITEM_PATH, cont)!;
                row.stripe.Enabled = index % 2 == 1;
                row.SetData(pair[0], isLeft: true);
                if (pair.Length > 1) row.SetData(pair[1], isLeft: false);
            }
        }
        list.ScrollToTop();
    }

    private void ClearList()
    {
        // The headings are kept.
        sptList.ForEach(title => title.Owner.SetParent(titleCont));
        foreach (var row in cont.Children) row.DestroyNow();
    }
}
