namespace Yorunami.Client;

/// <summary>A friend's window, lit while they are online, with their main unit behind it and a note on the pane.</summary>
public sealed class FriendListItemControl : FriendItem
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public Button btnPraise = null!, btnRemove = null!, btnGuild = null!;
    [Wired] public SceneObject lit = null!, dark = null!, shade = null!, heart = null!, liked = null!;
    [Wired] public SceneObject textOfficial = null!;
    [Wired] public GameImage IconGuild = null!;
    [Wired] public Image paper = null!, tape = null!;
    [Wired] public FigureStand stand = null!;
    [Wired] public Animator motion = null!;

    public Color litPaper, darkPaper, litTape, darkTape;

    private int shownId;

    /// <summary>How long ago the last like was given.</summary>
    public float lastPraiseSeconds => GlobalManager.GetInstance().NowTotalSeconds - friendInfo.lastAttentionTime / 1000;

    /// <summary>While friends are being removed, that button takes the heart's place.</summary>
    public void hideRemoveBtn(bool isRemoving)
    {
        btnRemove.Owner.SetActive(isRemoving);
        btnPraise.Owner.SetActive(!isRemoving);
    }

    protected override void Show(FriendInfo info)
    {
        if (info.playerID != shownId) MoveOut();
        plate.Show(info.Card);
        textOfficial.SetActive(info.type is 2 or 4);
        btnGuild.Owner.SetActive(PlayerData.isOpenGuild);
        ShowEmblem(IconGuild);
        ShowLight(info.Card.IsOnline);
        ShowLike();
        stand.Show(info.mainUnit?.structureData);
        shownId = info.playerID;
    }

    // Whoever had the window before was perhaps not liked yet, and is not to be seen behind the new name.
    private void MoveOut()
    {
        heart.SetActive(false);
        stand.Show(null);
    }

    private void ShowLight(bool isOnline)
    {
        lit.SetActive(isOnline);
        dark.SetActive(!isOnline);
        shade.SetActive(!isOnline);
        (paper.Color, tape.Color) = isOnline ? (litPaper, litTape) : (darkPaper, darkTape);
        if (isOnline) plate.lastSeen?.Value = LanguageManager.Get("zaixian").In(Palette.Online);
    }

    private void ShowLike()
    {
        var canLike = friendInfo.canZan;
        if (!canLike && heart.IsActive) Celebrate();
        heart.SetActive(canLike);
        liked.SetActive(!canLike);
        btnPraise.AllowIf(canLike, LanguageManager.Get("friend1"));
    }

    private void Celebrate()
    {
        motion.Play("liked");
        if (friendInfo.Card.IsOnline) stand.Play(FigureStates.Win);
    }

    private void onCheckFriendClick()
    {
        motion.Play("enter");
        showFriendInfoPanel();
        UiSound.Select();
    }

    private void onGuildClick() => OpenGuild();
}
