namespace Yorunami.Client;

/// <summary>The drawn unit from close by, in the colours of its element, with its stars, its name and its first words.</summary>
public sealed class UnitEntrance : Component
{
    private const float LongestName = 380;

    [Wired] public Image sky = null!, foot = null!;
    [Wired] public List<Motifs> motifs = [];

    /// <summary>Spirits are cut at the chest; the small helpers stand whole.</summary>
    [Wired] public FigureStand ModelCont = null!, helperStand = null!;

    [Wired] public Text signTxt = null!, nameTxt = null!, epithetTxt = null!, lineTxt = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public StarRow stars = null!;
    [Wired] public Sprite plainStar = null!, evolvedStar = null!;
    [Wired] public SceneObject newMark = null!, glitter = null!;

    public void Show(UserUnitData unit, bool isNew)
    {
        var (master, (light, main, deep)) = (unit.mUnitData!.mUnitBase, unit.elementalType.Tones);
        (sky.Color, sky.EndColor) = (light, main);
        (foot.Color, foot.EndColor) = (deep.WithAlpha(0), Color.Lerp(deep, Palette.Shadow, 0.5f).WithAlpha(0.9f));
        motifs.ForEach(each => each.Show(unit.elementalType));
        ModelCont.Show(unit.IsOnlyMaterial ? null : unit.structureData);
        helperStand.Show(unit.IsOnlyMaterial ? unit.structureData : null);

        (signTxt.Value, epithetTxt.Value) = (master.sign, master.Epithet);
        lineTxt.Value = $"「{master.serifText}」";
        lineTxt.Owner.Parent!.SetActive(master.serifText != "");
        ShowName(unit.name, main, deep);
        element.Show(unit.elementalType);
        stars.sprite = unit.isEvolution ? evolvedStar : plainStar;
        stars.Transform.Parent!.Width = unit.starLevel * stars.pitch;
        stars.Show(unit.starLevel);
        newMark.SetActive(isNew);
        glitter.SetActive(unit.starLevel >= GachaEffect.FirstRareRank);
    }

    private void ShowName(string name, Color rim, Color shade)
    {
        nameTxt.Style = nameTxt.Style with { RimColor = rim, OuterRimColor = Color.Lerp(shade, Palette.Shadow, 0.7f) };
        (nameTxt.Value, nameTxt.Transform.Width) = (name, LongestName);
        nameTxt.Transform.Width = Math.Min(MathF.Ceiling(nameTxt.PreferredWidth) + 1, LongestName);
    }
}
