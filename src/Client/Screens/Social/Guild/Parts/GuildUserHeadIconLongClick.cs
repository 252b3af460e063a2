namespace Yorunami.Client;

/// <summary>Opens another player's profile after a long press on their face.</summary>
public sealed class GuildUserHeadIconLongClick : Component, IPressHandler
{
    private const float LongSeconds = 0.7f;

    private PlayerData? playerData;
    private UserUnitData? mainUnit;

    // The member whose profile is fetched after a long press. It is null if the profile is known already.
    private GuildMemberInfo? member;

    private bool canClick = true;

    // Whether the face is pressed, and the profile has still to open.
    private bool showPopup;

    private double startTime;

    public ChatPlayerInfo? playerInfo { get; private set; }

    private bool needDetail => member is not null;

    public void SetData(PlayerData player, UserUnitData? unit, bool isClickable)
    {
        playerData = player;
        mainUnit = unit;
        member = null;
        canClick = isClickable;
        ConvertPlayerInfo();
    }

    public void SetData(GuildMemberInfo shown, bool isClickable)
    {
        playerData = null;
        member = shown;
        canClick = isClickable;
    }

    public void ConvertPlayerInfo() => playerInfo = playerData is null ? null : ChatPlayerInfo.Of(playerData, mainUnit);

    public void OnPress(PointerEvent pointer)
    {
        showPopup = canClick;
        startTime = Clock.UnscaledTime;
    }

    public void OnRelease(PointerEvent pointer) => showPopup = false;

    protected override void OnFrame()
    {
        if (!showPopup || Clock.UnscaledTime - startTime <= LongSeconds) return;
        showPopup = false;
        if (!needDetail)
        {
            OpenPopup();
            return;
        }

        // During the press, SetData may have put a member here whose profile can't be opened.
        if (canClick) Fetch(member!.playerId);
    }

    private void Fetch(int playerId) =>
        this.Ask<GetGuildMemberInfoApi>(request => request.GetMemberInfo(playerId)).Then(() =>
        {
            playerData = GuildManager.instance.getGuildMemberDetail;
            mainUnit = GuildManager.instance.getGuildMemberMainUnit;
            ConvertPlayerInfo();
            if (Owner.IsActive) OpenPopup();
        });

    private void OpenPopup()
    {
        if (playerInfo is not null) ChatCheckPlayerInfo.OpenFromList(playerInfo);
    }
}
