namespace Yorunami.Client;

/// <summary>
/// A friend in the list, drawn as the window of a house. The window is lit while the friend is online. Behind the pane stands the
/// friend's main unit. On the pane is a note with the friend's name and other facts.
/// </summary>
public sealed class FriendListItemControl : FriendItem
{
    internal const string AlreadyLiked = "friend1";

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
    private bool couldLike;

    /// <summary>How many seconds ago the player last liked this friend.</summary>
    public float lastPraiseSeconds => GlobalManager.GetInstance().NowTotalSeconds - friendInfo.lastAttentionTime / 1000;

    /// <summary>Despite its name, this shows the button if <paramref name="isShown"/> is true.</summary>
    public void hideRemoveBtn(bool isShown)
    {
        btnRemove.Owner.SetActive(isShown);
        btnPraise.Owner.SetActive(!isShown);
    }

    protected override void Show(FriendInfo info)
    {
        if (info.playerID != shownId) ForgetFormerFriend();
        plate.Show(info.Card);

        // No account is of these types, so the label stays hidden.
        textOfficial.SetActive(info.type is 2 or 4);
        btnGuild.Owner.SetActive(PlayerData.isOpenGuild);
        ShowEmblem(IconGuild);
        ShowLight(info.Card.IsOnline);
        ShowLike();
        stand.Show(info.mainUnit?.structureData);
        shownId = info.playerID;
    }

    private void ForgetFormerFriend()
    {
        couldLike = false;

        // Otherwise the former figure would stay until the new one has been painted.
        stand.Show(null);
    }

    private void ShowLight(bool isOnline)
    {
        lit.SetActive(isOnline);
        dark.SetActive(!isOnline);
        shade.SetActive(!isOnline);
        paper.Color = isOnline ? litPaper : darkPaper;
        tape.Color = isOnline ? litTape : darkTape;

        // This plate has no sign for friends who are online. So the place of the last login says it.
        if (isOnline) plate.lastSeen?.Value = LanguageManager.Get("zaixian").In(Palette.Online);
    }

    private void ShowLike()
    {
        var canLike = friendInfo.canZan;
        var hasJustLiked = couldLike && !canLike;
        if (hasJustLiked && btnPraise.Owner.IsActive) Celebrate();
        couldLike = canLike;
        heart.SetActive(canLike);
        liked.SetActive(!canLike);
        btnPraise.AllowIf(canLike, LanguageManager.Get(AlreadyLiked));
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
