namespace Yorunami.Client;

/// <summary>
/// The icon of one unit: its picture in the frame of its rarity, with element, level, stars and marks. What the template leaves
/// out is skipped.
/// </summary>
public partial class UnitItem : Component
{
    private const int LongestName = 6;
    private const float LevelSize = 20, SkillIconScale = 0.4f;

    [Wired] public GameImage icon = null!;
    [Wired] public Text levelTxt = null!;
    [Wired] public SceneObject startCont = null!, evolutionStartCont = null!;
    public Image? frame, element;
    public Text? maskLevelTxt, pNameTxt;
    public SceneObject? isLock, isTop, isNewIcon, friendTitleIcon, friendTitleIcon02;
    public GameImage? leaderSkillIcon;

    /// <summary>By stars, and by element, each from 1.</summary>
    public List<Sprite> frames = [], elements = [];

    /// <summary>One picture for each number of stars, for the preview of an awakened form.</summary>
    public List<SceneObject> otherStarList = [];

    public UnitItemType showType;
    public UnitCrop crop;

    /// <summary>Off, the picture is loaded only by <see cref="SetIcon"/> or <see cref="ShowIcon"/>.</summary>
    public bool isInitIcon = true;

    public bool isShowLockIcon = true, isShowTopIcon = true, isShowFriendTitle = true;
    public bool isShowSkillIcon, isShowPlayerName;
    public bool iconIsInit;

    private bool isSetData;

    public UserUnitData? data { get; set; }

    /// <summary>−1 without a unit.</summary>
    public int unitId => data?.unitId ?? -1;

    public bool IsNullData => data is null;

    public UserUnitData? GetUnitData() => data;

    /// <summary>None empties the icon. The lock, main and friend marks of the unit before may stay: clear it first.</summary>
    public void SetUnitData(UserUnitData? unit)
    {
        isSetData = true;
        if (unit is null)
        {
            Clear();
            return;
        }

        data = unit;
        if (isInitIcon) SetIcon();
        ShowElement();
        SetLevel(unit.lv);
        SetStarLevel(unit.starLevel);
        SetPlayerName(unit.playerName);
        SetLockStyle();
        ShowLeaderSkillIcon();
        ShowUnitTitle();
        if (!showType.ShowsLevel) ShowLevel(false);
    }

    public void Clear()
    {
        data = null;
        UIIconFactory.GetUnitIcon(UIIconFactory.NoUnit, icon);
        ShowElement();
        SetLevel(0);
        SetStarLevel(0);
        SetPlayerName("");
        Show(false, isLock, isTop, isSelAndAwake_Main, isSelAndAwake_Material);
        Show(false, isNewIcon, leaderSkillIcon?.Owner, friendTitleIcon);
        SetPlace(0);
        SetMask(null);
    }

    public void ClearOfData(UserUnitData unit) => ClearOfId(unit.unitId);

    public void ClearOfId(int id)
    {
        if (data?.unitId == id) Clear();
    }

    public void SetIcon()
    {
        if (data is null) return;
        if (crop == UnitCrop.Face) UIIconFactory.GetUnitIcon(data.mUnitId, icon);
        else icon.ShowSprite(crop == UnitCrop.Card ? data.iconSmall : data.iconBig);

        // A list needs all its icons in one frame: they are painted while the others are filled.
        icon.Sprite?.Texture.Prepare();
    }

    /// <summary>Loads the picture unless that has been done.</summary>
    public void ShowIcon()
    {
        if (iconIsInit) return;
        iconIsInit = true;
        SetIcon();
    }

    /// <summary>Units that are only material have no level.</summary>
    public void SetLevel(int level)
    {
        foreach (var text in (ReadOnlySpan<Text?>)[levelTxt, maskLevelTxt])
        {
            if (text == null) continue;
            (text.Value, text.FontSize) = (level == 0 ? "" : level.ToString(), LevelSize);

            // The "Lv" before the number goes with it.
            foreach (var caption in text.Owner.Children) caption.SetActive(level != 0);
        }
        if (level == 0) return;

        // The red of the top level can't be read inside the usual dark rim.
        var (ink, rim) = level < data?.maxLevel ? (Color.White, Palette.Rim) : (UIColorManager.UnitRed, Color.White);
        levelTxt.Color = ink;
        if (levelTxt.Style.RimColor != rim) levelTxt.Style = levelTxt.Style with { RimColor = rim };
        ShowLevel(data?.mUnitData?.specialType is UnitSpecialType.Ordinary or UnitSpecialType.LockUnit);
    }

    public void SetStarLevel(int stars)
    {
        if (frames.Count > 0) frame?.Sprite = frames[Math.Clamp(stars, 1, frames.Count) - 1];
        UnitStars.Show(startCont, evolutionStartCont, stars, data?.isEvolution);
        for (var i = 0; i < otherStarList.Count; i++)
            otherStarList[i].SetActive(showType == UnitItemType.UnitAwakeItem && stars == i + 1);
    }

    public void SetPlayerName(string? name)
    {
        if (pNameTxt == null) return;
        var letters = new System.Globalization.StringInfo(isShowPlayerName ? name ?? "" : "");
        pNameTxt.Value = letters.LengthInTextElements > LongestName
            ? letters.SubstringByTextElements(0, LongestName) + "..."
            : letters.String;
        pNameTxt.Owner.SetActive(isShowPlayerName);
    }

    public void SetLockStyle()
    {
        if (data is null) return;
        if (!data.IsMainUnit) Show(isShowLockIcon && data.isLocked, isLock);
        else if (isShowTopIcon) Show(true, isTop);
    }

    public void ShowLeaderSkillIcon()
    {
        if (!isShowSkillIcon || leaderSkillIcon == null) return;
        var skill = data?.mUnitData?.LeaderSkill;
        leaderSkillIcon.Transform.LocalScale = new Vector3(SkillIconScale);
        leaderSkillIcon.Owner.SetActive(skill is not null);
        if (skill is not null) UIIconFactory.GetSkillIcon(skill, leaderSkillIcon);
    }

    public void ShowUnitTitle()
    {
        if (!isShowFriendTitle || friendTitleIcon == null) return;
        if (data is null) Show(false, friendTitleIcon);
        if (data is not { listType: UnitOrigin.Friend, playerId: var ownerId }) return;
        var owner = FriendManager.Instance.friendInfoList_myFriend.FindLast(friend => friend.playerID == ownerId);
        if (owner is not null) EngineLog.QuietWarning("好友不为null");
        var isOfficial = owner?.type is 3 or 4;
        Show(isOfficial, friendTitleIcon02);
        Show(!isOfficial, friendTitleIcon);
    }

    /// <summary>Does nothing: whoever knows that the unit is new shows <see cref="isNewIcon"/>.</summary>
    public void SetNewIcon()
    {
    }

    protected override void OnStarted()
    {
        btn?.Clicked.Add(OnClickEvent);
        if (!isSetData) Clear();
    }

    private static void Show(bool shown, params ReadOnlySpan<SceneObject?> marks)
    {
        foreach (var mark in marks) mark?.SetActive(shown);
    }

    private void ShowLevel(bool shown) => Show(shown, levelTxt.Owner, maskLevelTxt?.Owner);

    private void ShowElement()
    {
        element?.Sprite = elements.ElementAtOrDefault((int)(data?.elementalType ?? 0) - 1);
        element?.Enabled = element.Sprite != null;
    }
}
