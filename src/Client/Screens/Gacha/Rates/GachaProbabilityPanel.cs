namespace Yorunami.Client;

/// <summary>How likely each rank and each unit is in the current gacha.</summary>
public sealed class GachaProbabilityPanel : PopupView
{
    public const int MostStars = 5;

    /// <summary>From five stars down; the same for <see cref="totals"/>, which stand beside the list.</summary>
    [Wired] public List<StarProbabilityTitle> sptList = [], totals = [];

    [Wired] public GachaBanner bannerTitle = null!;
    [Wired] public Text titleTxt = null!;
    [Wired] public ScrollArea list = null!;
    [Wired] public SceneObject cont = null!, titleCont = null!;

    /// <summary>The last draw of a series may follow other rates than those listed.</summary>
    [Wired] public SceneObject seriesNote = null!;

    public void ShowData()
    {
        if (GachaManager.GetInstance().gachaData is not { } gacha) return;
        foreach (var title in sptList.Concat(totals)) title.SetData(gacha);
        titleTxt.Value = gacha.name + LanguageManager.Get("gachagailv");
        bannerTitle.Show(gacha, 0);
        seriesNote.SetActive(gacha.multipleFlg);
        ShowList(gacha);
    }

    protected override void OnOpening() => ShowData();

    private void ShowList(MGacha gacha)
    {
        ClearList();
        var pool = GachaProbabilityListData.PoolOf(gacha);
        foreach (var title in sptList)
        {
            title.Owner.SetParent(cont);
            foreach (var (index, pair) in pool[title.StartLevel].Chunk(2).Index())
            {
                var row =
                    ResoucesManage.LoadPrefab<GachaProbabilityListItem>(PrefabPaths.GACHA_PROBABILITY_LIST_ITEM_PATH, cont)!;
                row.stripe.Enabled = index % 2 == 1;
                foreach (var (place, entry) in pair.Index()) row.SetData(entry, isLeft: place == 0);
            }
        }
        list.ScrollTo(Axis.Vertical, 1);
    }

    private void ClearList()
    {
        sptList.ForEach(title => title.Owner.SetParent(titleCont));
        foreach (var row in cont.Children) row.DestroyNow();
    }
}
