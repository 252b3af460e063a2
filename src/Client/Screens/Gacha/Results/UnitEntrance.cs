namespace Yorunami.Client;

/// <summary>Shows the drawn unit large and in the colours of its element, with its stars, its name and its first words.</summary>
public sealed class UnitEntrance : Component
{
    // A longer name is written smaller.
    private const float WidestName = 380;

    [Wired] public Image sky = null!, foot = null!;
    [Wired] public List<Motifs> motifs = [];

    /// <summary>Shows the unit's figure down to the chest.</summary>
    [Wired] public FigureStand ModelCont = null!;

    /// <summary>Shows the whole figure of a small helper, which is a unit that serves only as material.</summary>
    [Wired] public FigureStand helperStand = null!;

    /// <summary><see cref="signTxt"/> is a single large character that stands for the unit's name.</summary>
    [Wired] public Text signTxt = null!, nameTxt = null!, epithetTxt = null!, lineTxt = null!;
    [Wired] public ElementIcon element = null!;
    [Wired] public StarRow stars = null!;
    [Wired] public Sprite plainStar = null!, evolvedStar = null!;
    [Wired] public SceneObject newMark = null!, glitter = null!;

    public void Show(UserUnitData unit, bool isNew)
    {
        var master = unit.mUnitData!.mUnitBase;
        var (light, main, deep) = unit.elementalType.Tones;
        sky.Color = light;
        sky.EndColor = main;
        foot.Color = deep.WithAlpha(0);
        foot.EndColor = Color.Lerp(deep, Palette.Shadow, 0.5f).WithAlpha(0.9f);
        motifs.ForEach(each => each.Show(unit.elementalType));
        ModelCont.Show(unit.IsOnlyMaterial ? null : unit.structureData);
        helperStand.Show(unit.IsOnlyMaterial ? unit.structureData : null);

        signTxt.Value = master.sign;
        epithetTxt.Value = master.Epithet;
        lineTxt.Value = $"「{master.serifText}」";
        lineTxt.Owner.Parent!.SetActive(master.serifText != "");
        ShowName(unit.name, main, deep);
        element.Show(unit.elementalType);
        stars.sprite = unit.isEvolution ? evolvedStar : plainStar;
        stars.Transform.Parent!.Width = unit.starLevel * stars.pitch;
        stars.Show(unit.starLevel);
        newMark.SetActive(isNew);
        glitter.SetActive(unit.starLevel >= GachaEffect.LowestRareStars);
    }

    private void ShowName(string name, Color rim, Color shade)
    {
        nameTxt.Style = nameTxt.Style with { RimColor = rim, OuterRimColor = Color.Lerp(shade, Palette.Shadow, 0.7f) };
        nameTxt.Value = name;

        // The epithet follows the name, so the text is only as wide as the name.
        nameTxt.Transform.Width = Math.Min(MathF.Ceiling(nameTxt.PreferredWidth) + 1, WidestName);
    }
}
