namespace Yorunami.Client;

/// <summary>
/// A friend in the list, drawn as the window of a house. It is lit while the friend is online. Their main unit stands behind
/// the pane, on which a note tells about them.
/// </summary>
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

    /// <summary>The colours of the note and its tape while the window is lit, and while it is dark.</summary>
    public Color litPaper, darkPaper, litTape, darkTape;

    /// <summary>The id of the friend who is shown now.</summary>
    private int shownId;

    /// <summary>How many seconds ago the player last liked this friend.</summary>
    public float lastPraiseSeconds => GlobalManager.GetInstance().NowTotalSeconds - friendInfo.lastAttentionTime / 1000;

    /// <summary>
    /// Shows the button that removes the friend if <paramref name="isShown"/> is true, and otherwise the button for a like.
    /// </summary>
    public void hideRemoveBtn(bool isShown)
    {
        btnRemove.Owner.SetActive(isShown);
        btnPraise.Owner.SetActive(!isShown);
    }

    protected override void Show(FriendInfo info)
    {
        if (info.playerID != shownId) MoveOut();
        plate.Show(info.Card);

        // The server sends no account of these two types, so the label stays hidden. Its official accounts are of type 3, and
        // have a mark on the plate.
        textOfficial.SetActive(info.type is 2 or 4);
        btnGuild.Owner.SetActive(PlayerData.isOpenGuild);
        ShowEmblem(IconGuild);
        ShowLight(info.Card.IsOnline);
        ShowLike();
        stand.Show(info.mainUnit?.structureData);
        shownId = info.playerID;
    }

    // Clears the window for another friend. Otherwise the heart of the former one could set off the celebration of a like, and
    // their figure would stay until the new one has been painted.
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
        paper.Color = isOnline ? litPaper : darkPaper;
        tape.Color = isOnline ? litTape : darkTape;
        if (isOnline) plate.lastSeen?.Value = LanguageManager.Get("zaixian").In(Palette.Online);
    }

    private void ShowLike()
    {
        var canLike = friendInfo.canZan;

        // The heart is shown until the player likes the friend. If it hasn't been hidden yet, they have done so just now.
        var hasJustLiked = !canLike && heart.IsActive;
        if (hasJustLiked) Celebrate();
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
