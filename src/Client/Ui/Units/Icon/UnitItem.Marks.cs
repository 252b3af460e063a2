namespace Yorunami.Client;

public partial class UnitItem
{
    private const float FlashSeconds = 0.8f, FlashScale = 1.3f;

    /// <summary>Greys or dims the picture with its frame, level and stars.</summary>
    public AlphaGroup? mask;

    public SceneObject? isUseing, isSelAndAwake_Main, isSelAndAwake_Material, isSelEvolution;

    /// <summary>Numbers on a badge, their parent: the place among the chosen, and the team that the unit is in.</summary>
    public Text? placeTxt, teamTxt;

    public Image? clickEffectImg;

    private Shade? maskShade;
    private Tween? flash;

    public bool IsMasked => maskShade is not null;

    public UnitMark ChosenAs { get; private set; }

    public bool isSel => ChosenAs != UnitMark.None;

    /// <summary>The language key of what a tap on the masked icon answers.</summary>
    public string? MaskReason { get; set; }

    private bool IsTaken => showType.GreysTheTaken && ChosenAs is (UnitMark.Chosen or UnitMark.Material);

    /// <summary>A masked icon is grey and takes no tap.</summary>
    public void SetMaskStyle(bool masked)
    {
        SetMask(masked ? Shade.Grey : null);
        btn?.Interactable = !masked;
    }

    /// <summary>In the encyclopedia a masked icon is only dimmed, and can still be looked at.</summary>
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

    /// <summary>From 1; 0 takes the badge off, and so does the end of the selection.</summary>
    public void SetPlace(int place) => ShowBadge(placeTxt, place > 0 ? $"{place}" : null);

    /// <summary>The marks of the unit box: the first quest team that has the unit, or that it is new.</summary>
    public void ShowBoxMarks()
    {
        var team = UnitTeamManager.GetInstance().QuestTeamOf(unitId);
        ShowBadge(teamTxt, team is null ? null : $"T{team + 1}");
        Show(team is null && data is { isNew: true }, isNewIcon);
    }

    /// <summary>Records are replaced by every reply, so only ids are compared.</summary>
    public bool Shows(UserUnitData? unit) => unit is not null && data?.unitId == unit.unitId;

    public void ShowClickEffect()
    {
        if (clickEffectImg is not { } image) return;
        flash?.Kill();
        image.Owner.SetActive(true);
        flash = Tween.Number(image, 0, 1, FlashSeconds, Spread).OnComplete(clickEffectEnd);
        Spread(0);

        void Spread(float share) =>
            (image.Alpha, image.Transform.LocalScale) = (1 - share, new Vector3(float.Lerp(1, FlashScale, share)));
    }

    public void clickEffectEnd()
    {
        clickEffectImg?.Owner.SetActive(false);
        clickEffectImg?.Color = Color.White;
    }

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
        var shade = maskShade ?? (IsTaken ? Shade.Grey : Shade.None);
        if (mask != null) (mask.Grey, mask.Tint) = (shade.IsGrey, shade.Tint);

        // Grey and a number say it already.
        isUseing?.Get<Image>()?.Enabled = mask == null || !IsTaken;
    }

    private sealed record Shade(bool IsGrey, Color Tint)
    {
        public static readonly Shade None = new(false, Color.White);
        public static readonly Shade Grey = new(true, Color.FromRgb(0x9C9AB0));
        public static readonly Shade Dim = new(false, Color.FromRgb(0x625A92));
    }
}
