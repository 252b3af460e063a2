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
    public bool isSel;

    private Shade? maskShade;
    private Tween? flash;

    public bool IsMasked => maskShade is not null;

    /// <summary>The language key of what a tap on the masked icon answers.</summary>
    public string? MaskReason { get; set; }

    // In a team list and among materials, the chosen are grey: they have gone to their place above.
    private bool IsTaken => showType switch
    {
        UnitItemType.UnitTeam or UnitItemType.BeforeBattleList => isUseing is { ActiveSelf: true },
        UnitItemType.UnitComposeList => isSelAndAwake_Material is { ActiveSelf: true },
        _ => false,
    };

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

    public void SetSel(bool sel)
    {
        isSel = sel;
        switch (showType)
        {
            case UnitItemType.UnitTeam or UnitItemType.UnitList or UnitItemType.BeforeBattleList or UnitItemType.FriendUnit
                or UnitItemType.UnitIndexItem:
                Show(sel, isUseing);
                break;
            case UnitItemType.UnitEvolutionList when isSelEvolution != null:
                MarkAsMain(sel);
                break;
            case UnitItemType.UnitAwakeList:
                var awakening = UnitAwakeManager.GetInstance();
                if (Shows(awakening.unitAwakeData_Material)) Show(sel, isSelAndAwake_Material);
                if (Shows(awakening.unitAwakeData_Main)) MarkAsMain(sel);
                break;
            case UnitItemType.UnitComposeList when !sel:
                Show(false, isSelAndAwake_Material, isSelAndAwake_Main, isUseing);
                break;
            case UnitItemType.UnitComposeList:
                if (Shows(UnitComposeManager.GetInstance().unitComposeData_Main)) MarkAsMain(true);
                else Show(true, isSelAndAwake_Material);
                break;
        }
        FollowSelection();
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

    private void MarkAsMain(bool marked) => Show(marked, isSelAndAwake_Main, isUseing);

    private void SetMask(Shade? shade)
    {
        maskShade = shade;
        ShowShade();
    }

    private void FollowSelection()
    {
        if (!isSel) SetPlace(0);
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
