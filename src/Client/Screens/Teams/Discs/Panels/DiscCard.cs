namespace Yorunami.Client;

/// <summary>What a panel tells of a disc. Its parts can lie anywhere, and those that aren't wired can be left out.</summary>
public sealed class DiscCard : Component
{
    [Wired] public DiskPackItemsControl diskItem = null!;
    [Wired] public Text textDiskName = null!, textDiskProprety = null!;
    public Text? textDiskExplain, textDiskPrice, textKind;
    public SceneObject? stars;
    public PowerSign? power;

    /// <param name="wearer">Who is to wear it, where that is known.</param>
    public void Show(DiscData disc, UserUnitData? wearer = null)
    {
        diskItem.setInfo(disc, isShowEquip: false);
        power?.Show(wearer, disc.mDisc);
        if (disc.mDisc is not { } master)
        {
            EngineLog.Error($"MDisc: {disc.mDiscId} not found!!");
            textDiskExplain?.Value = "empty!";
            return;
        }
        (textDiskName.Value, textDiskProprety.Value) = (master.name, master.Effect);
        textDiskExplain?.Value = master.Story;
        textDiskPrice?.Value = GlobalManager.GetThousandNum(master.sellPrice);
        textKind?.Value = $"{KindOf(master)}・{master.discSystem?.memo}";
        foreach (var (index, star) in (stars?.Children ?? []).Index()) star.SetActive(index < master.rarity);
    }

    private static string KindOf(MDisc disc) => LanguageManager.Get(disc.type switch
    {
        EDiscType.SKILL_UP => "discKindRemix",
        EDiscType.ACTIVE_SKILL => "discKindSingle",
        EDiscType.PASSIVE_SKILL => "discKindCoupling",
        _ => "discKindBest",
    });
}
