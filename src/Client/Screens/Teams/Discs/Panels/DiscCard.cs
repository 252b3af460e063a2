namespace Yorunami.Client;

/// <summary>Describes a disc on a panel: its name, its effect, and whatever else the template has a part for.</summary>
public sealed class DiscCard : Component
{
    [Wired] public DiskPackItemsControl diskItem = null!;
    [Wired] public Text textDiskName = null!, textDiskProprety = null!;
    public Text? textDiskExplain, textDiskPrice, textKind;
    public SceneObject? stars;
    public PowerSign? power;

    /// <param name="wearer">The unit that is to wear the disc, or null if that isn't known.</param>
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

        textDiskName.Value = master.name;
        textDiskProprety.Value = master.Effect;
        textDiskExplain?.Value = master.Story;
        textDiskPrice?.Value = GlobalManager.GetThousandNum(master.sellPrice);

        // The "memo" is the name of the disc's genre.
        textKind?.Value = $"{KindOf(master)}・{master.discSystem?.memo}";
        if (stars is null) return;
        foreach (var (index, star) in stars.Children.Index()) star.SetActive(index < master.rarity);
    }

    private static string KindOf(MDisc disc) => LanguageManager.Get(disc.type switch
    {
        EDiscType.SKILL_UP => "discKindRemix",
        EDiscType.ACTIVE_SKILL => "discKindSingle",
        EDiscType.PASSIVE_SKILL => "discKindCoupling",
        _ => "discKindBest",
    });
}
