namespace Yorunami.Client;

public partial class UnitItem
{
    private const float FlashSeconds = 0.8f, FlashScale = 1.3f;

    /// <summary>The group of picture, frame, level and stars, which gets grey or dark while the icon is masked.</summary>
    public AlphaGroup? mask;

    /// <summary>The frame around the icon of a chosen unit.</summary>
    public SceneObject? isUseing;

    /// <summary>The label of the unit that shall grow, and that of a unit that will be used up for it.</summary>
    public SceneObject? isSelAndAwake_Main, isSelAndAwake_Material;

    /// <summary>The frame around the icon of a unit that shall evolve.</summary>
    public SceneObject? isSelEvolution;

    /// <summary>The text with the unit's number among the chosen ones.</summary>
    public Text? placeTxt;

    /// <summary>The text that names the team in which the unit is, such as "T1".</summary>
    public Text? teamTxt;

    public Image? clickEffectImg;

    private Shade? maskShade;
    private Tween? flash;

    /// <summary>Whether the icon is grey or dark for another reason than that its unit is chosen.</summary>
    public bool IsMasked => maskShade is not null;

    public UnitMark ChosenAs { get; private set; }

    public bool isSel => ChosenAs != UnitMark.None;

    /// <summary>
    /// The language key of the reason why the icon is masked, or null. <see cref="UnitButton"/> shows the reason after a tap,
    /// even while it is disabled.
    /// </summary>
    public string? MaskReason { get; set; }

    private bool IsGreyAsChosen => showType.GreysChosen && ChosenAs is UnitMark.Chosen or UnitMark.Material;

    public void SetMaskStyle(bool masked)
    {
        SetMask(masked ? Shade.Grey : null);
        btn?.Interactable = !masked;
    }

    /// <summary>For the encyclopedia, where a dark icon can still be tapped.</summary>
    public void SetUnitIndexMask(bool masked)
    {
        SetMask(masked ? Shade.Dim : null);
        btn?.Interactable = true;
    }

    public void SetSel(bool sel) => Mark(sel ? showType.ChosenMark : UnitMark.None);

    public void Mark(UnitMark mark)
    {
        ChosenAs = mark;
        Show(mark is UnitMark.Chosen or UnitMark.Main, isUseing);
        Show(mark == UnitMark.Main, isSelAndAwake_Main);
        Show(mark == UnitMark.Material, isSelAndAwake_Material);
        if (!isSel) SetPlace(0);
        ShowShade();
    }

    public void SetPlace(int place) => ShowBadge(placeTxt, place > 0 ? $"{place}" : null);

    public void ShowTeamOrNew()
    {
        var team = UnitTeamManager.GetInstance().QuestTeamOf(unitId);
        ShowBadge(teamTxt, team is null ? null : $"T{team + 1}");
        Show(team is null && data is { isNew: true }, isNewIcon);
    }

    public bool Shows(UserUnitData? unit)
    {
        // Ids are compared, since each reply of the server replaces the player's units by new objects.
        return unit is not null && data?.unitId == unit.unitId;
    }

    public void ShowClickEffect()
    {
        if (clickEffectImg is not { } image) return;
        flash?.Kill();
        image.Owner.SetActive(true);
        flash = Tween.Number(image, 0, 1, FlashSeconds, Spread).OnComplete(clickEffectEnd);
        Spread(0);

        void Spread(float share)
        {
            image.Alpha = 1 - share;
            image.Transform.LocalScale = new Vector3(float.Lerp(1, FlashScale, share));
        }
    }

    public void clickEffectEnd()
    {
        clickEffectImg?.Owner.SetActive(false);
        clickEffectImg?.Color = Color.White;
    }

    // The parent of the text is the badge around it.
    private static void ShowBadge(Text? text, string? value)
    {
        text?.Value = value ?? "";
        text?.Owner.Parent!.SetActive(value is not null);
    }

    private void SetMask(Shade? shade)
    {
        maskShade = shade;
        ShowShade();
    }

    private void ShowShade()
    {
        var shade = maskShade ?? (IsGreyAsChosen ? Shade.Grey : Shade.None);
        if (mask != null)
        {
            mask.Grey = shade.IsGrey;
            mask.Tint = shade.Tint;
        }

        // If the icon is grey because its unit is chosen, it needs no frame that says the same.
        var isSeenGrey = mask != null && IsGreyAsChosen;
        isUseing?.Get<Image>()?.Enabled = !isSeenGrey;
    }

    private sealed record Shade(bool IsGrey, Color Tint)
    {
        public static readonly Shade None = new(false, Color.White);
        public static readonly Shade Grey = new(true, Color.FromRgb(0x9C9AB0));
        public static readonly Shade Dim = new(false, Color.FromRgb(0x625A92));
    }
}
