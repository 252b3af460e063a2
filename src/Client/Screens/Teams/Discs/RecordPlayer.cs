namespace Yorunami.Client;

/// <summary>What stands around the board on the disc screen: whose player it is, and what the last change of discs did.</summary>
public sealed class RecordPlayer : Component
{
    private const float FlightSeconds = 0.3f;

    [Wired] public UnitItem unitIcon = null!;
    [Wired] public Text textUnitName = null!, songTitle = null!, changes = null!;
    [Wired] public Counter links = null!;
    [Wired] public DiskEquipAreaControl slots = null!;

    private (string Name, int Bonus)[]? shownBonuses;
    private Tween? flight;

    public void Seat(UserUnitData unit)
    {
        unitIcon.SetUnitData(unit);
        textUnitName.Value = unit.name;
        songTitle.Value = DiscLogic.getCenterSlotDisk(unit)?.name ?? "";
        shownBonuses = null;
    }

    /// <summary>Counts the links anew, and says for a moment which stats differ from those last shown.</summary>
    public void ShowChanges(UserUnitData unit)
    {
        links.Show(DiscLogic.CountLinks(DiscLogic.GetUnitDiscArray(unit, unit.GetDiscs()), unit.mUnitData?.SlotPattern));
        var bonuses = BonusesOf(unit);
        var words = string.Join("　", bonuses.Zip(shownBonuses ?? bonuses, Difference).OfType<string>());
        shownBonuses = bonuses;
        if (words == "") return;
        changes.Value = words;
        changes.Owner.SetActive(false);
        changes.Owner.SetActive(true);
    }

    public void FlyIn(int slot, Vector3 from)
    {
        flight?.Complete();
        var record = slots.emquipedDiakIcon[slot - 1].Transform.Parent!;
        var way = record.LocalPosition;
        record.Position = from;
        flight = record.TweenLocalPosition(way, FlightSeconds);
    }

    protected override void OnDisabled() => changes.Owner.SetActive(false);

    private static (string, int)[] BonusesOf(UserUnitData unit) =>
    [
        (LanguageManager.Get("tili"), unit.additionalMaxHp), (LanguageManager.Get("gongji"), unit.additionalAttack),
        (LanguageManager.Get("moli"), unit.additionalMagic), (LanguageManager.Get("fangyu"), unit.additionalGuard),
        (LanguageManager.Get("shudu"), unit.additionalSpeed), (LanguageManager.Get("dikang"), unit.additionalResistant),
        (LanguageManager.Get("yun"), unit.additionalLuck), (LanguageManager.Get("discStatHit"), unit.additionalHit),
    ];

    private static string? Difference((string Name, int Bonus) now, (string Name, int Bonus) before) =>
        now.Bonus - before.Bonus is not 0 and var gain
            ? $"{now.Name} {gain:+#,0;-#,0}".In(gain > 0 ? Palette.WindLight : Palette.Rose)
            : null;
}
