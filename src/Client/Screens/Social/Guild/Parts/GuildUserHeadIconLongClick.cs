namespace Yorunami.Client;

/// <summary>On a player's face: a long press opens the profile.</summary>
public sealed class GuildUserHeadIconLongClick : Component, IPressHandler
{
    private const float Seconds = 0.7f;

    private PlayerData? playerData;
    private UserUnitData? mainUnit;
    private GuildMemberInfo? member;
    private bool canClick = true, showPopup;
    private double startTime;

    public ChatPlayerInfo? playerInfo { get; private set; }

    private bool needDetail => member is not null;

    public void SetData(PlayerData player, UserUnitData? unit, bool isClickable)
    {
        (playerData, mainUnit, member, canClick) = (player, unit, null, isClickable);
        ConvertPlayerInfo();
    }

    /// <summary>For a member whose profile has yet to be fetched.</summary>
    public void SetData(GuildMemberInfo shown, bool isClickable) => (playerData, member, canClick) = (null, shown, isClickable);

    public void ConvertPlayerInfo() => playerInfo = playerData is null ? null : ChatPlayerInfo.Of(playerData, mainUnit);

    public void OnPress(PointerEvent pointer) => (showPopup, startTime) = (canClick, Clock.UnscaledTime);

    public void OnRelease(PointerEvent pointer) => showPopup = false;

    protected override void OnFrame()
    {
        if (!showPopup || Clock.UnscaledTime - startTime <= Seconds) return;
        showPopup = false;
        if (!needDetail) OpenPopup();
        else if (!member!.Card.IsPlayer) Fetch(member.playerId);
    }

    private void Fetch(int playerId) =>
        this.Ask<GetGuildMemberInfoApi>(request => request.GetMemberInfo(playerId)).Then(() =>
        {
            (playerData, mainUnit) = (GuildManager.instance.getGuildMemberDetail, GuildManager.instance.getGuildMemberMainUnit);
            ConvertPlayerInfo();
            if (Owner.IsActive) OpenPopup();
        });

    private void OpenPopup()
    {
        if (playerInfo is not null) ChatCheckPlayerInfo.OpenFromList(playerInfo);
    }
}
