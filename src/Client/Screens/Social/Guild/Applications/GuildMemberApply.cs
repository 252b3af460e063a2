namespace Yorunami.Client;

/// <summary>An application to the guild, on a sheet of paper.</summary>
public sealed class GuildMemberApply : GuildPanel
{
    private const float FallSeconds = 0.2f, FallHeight = 60;

    [Wired] public PlayerPlate person = null!;
    [Wired] public AlphaGroup sheet = null!;
    [Wired] public Text addressee = null!;
    [Wired] public SceneObject pin = null!;

    private GuildApplyingInfo applyMember = new();

    private Vector2? pinnedPosition;

    // Whether the player has accepted or refused the application. It is set before the request is sent, because the reply takes
    // the sheet down at once.
    private bool isAnswered;

    private bool isTakenDown;

    /// <param name="place">The application's place on the wall, which decides how the sheet is tilted.</param>
    /// <param name="hasEnded">Whether the application was answered or withdrawn. Then only its empty place is shown.</param>
    public void SetData(GuildApplyingInfo applicant, int place, bool hasEnded)
    {
        // If nothing has changed, the sheet is left alone. It may be falling, or waiting for the server's reply.
        if (applicant.playerId == applyMember.playerId && isTakenDown == hasEnded) return;

        applyMember = applicant;
        isTakenDown = hasEnded;
        isAnswered = false;
        person.ShowPerson(applicant.Card);
        addressee.Value = LanguageManager.Get("guildAddressee", Guilds.mineGuildInfo?.name);
        Tween.KillAllOf(this);
        pinnedPosition ??= sheet.Transform.AnchoredPosition;
        sheet.Alpha = 1;
        sheet.Transform.AnchoredPosition = pinnedPosition.Value;
        sheet.Owner.SetActive(!hasEnded);
        pin.SetActive(!hasEnded);
        sheet.Owner.Tilt(place);

        // The photograph stays upright, because its edges would look jagged if it were tilted.
        person.face!.Transform.Parent!.LocalAngles = -sheet.Transform.LocalAngles;
    }

    /// <summary>Lets this application's sheet of paper fall down, because the application has ended.</summary>
    /// <param name="whenAnswered">
    /// Called after the fall if the player has answered the application. Otherwise the sheet's place stays empty.
    /// </param>
    public void TakeDown(Action whenAnswered)
    {
        if (isTakenDown) return;
        isTakenDown = true;
        Tween.Number(this, 0, 1, FallSeconds, Fall).Unscaled().OnComplete(isAnswered ? whenAnswered : LeaveGap);
    }

    private void Fall(float share)
    {
        sheet.Alpha = 1 - share;
        sheet.Transform.AnchoredPosition = pinnedPosition!.Value - new Vector2(0, FallHeight * share * share);
    }

    private void LeaveGap()
    {
        sheet.Owner.SetActive(false);
        pin.SetActive(false);
    }

    // Accepts the application.
    private void ApplyBtnClick()
    {
        if (isTakenDown) return;
        UiSound.Tap();
        if (Guilds.mineGuildInfo is not { HasRoom: true })
        {
            MessageBoxManage.Tell("guildCountMax");
            return;
        }

        isAnswered = true;
        this.Ask<MasterAgreeApi>(request => request.AgreeApply(player.societyId, applyMember.playerId));
    }

    private void RefuseBtnClick()
    {
        if (isTakenDown) return;
        UiSound.Cancel();
        isAnswered = true;
        this.Ask<MasterRefuseApi>(request => request.RefuseApply(player.societyId, applyMember.playerId));
    }
}
