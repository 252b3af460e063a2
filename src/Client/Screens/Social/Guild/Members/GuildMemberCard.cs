/*
 * Holds what the short and the full card of a guild member share: the tail that points at the
 * chosen member, and the buttons that close the card, remove the member or make them master. A
 * subclass fills memberListPanel and member in SetData, and the button handlers read both. The
 * list panel calls PointAt in each late frame, so the tail follows the member while the list
 * scrolls.
 */
namespace Yorunami.Client;

public abstract class GuildMemberCard : GuildPanel
{
    private const float TailInset = 44;

    [Wired] public PlayerPlate person = null!;

    /// <summary>The tip at the edge of the card that points at the chosen member, as in a speech bubble.</summary>
    [Wired] public SceneObject tail = null!;

    [Wired] public Button closeMemberDetailBtn = null!, removeBtn = null!, instateMasterBtn = null!;

    protected GuildMasterMemberListPanel? memberListPanel { get; set; }

    protected GuildMemberInfo member { get; set; } = new();

    /// <summary>
    /// The confirm boxes show this card. The full card overrides it to add the main unit it has
    /// fetched.
    /// </summary>
    protected virtual PlayerCard PersonInQuestion => member.Card;

    public abstract void SetData(GuildMasterMemberListPanel panel, GuildMemberInfo shown);

    public void PointAt(SceneObject? chosen)
    {
        if (chosen is not { IsActive: true })
        {
            tail.SetActive(false);
            return;
        }

        var target = chosen.Transform;
        var middle = Transform.ToLocal(target.ToWorld(target.Rect.Centre.AsVector3())).Y;
        // The tail stays 44 from both ends. If the card spans -100 to 100, a middle of 70 gives
        // 56. With a target 40 high, the gap of 14 is below 20, so the tail shows; a middle of 80
        // hides it.
        var tailY = Math.Clamp(middle, Transform.Rect.Min.Y + TailInset, Transform.Rect.Max.Y - TailInset);
        tail.Transform.LocalPosition = tail.Transform.LocalPosition with { Y = tailY };
        var isBesideMember = Math.Abs(middle - tailY) < target.Height / 2;
        tail.SetActive(isBesideMember);
    }

    /// <summary>Does nothing: a guild has no deputies.</summary>
    public void InstateSubMasterClick() { }

    protected override void OnCreated()
    {
        closeMemberDetailBtn.Clicked.Add(CloseMemberDetailClick);
        removeBtn.Clicked.Add(RemoveBtnClick);
        instateMasterBtn.Clicked.Add(InstateMasterClick);
    }

    protected void ShowButtons(bool shown)
    {
        removeBtn.Owner.SetActive(shown);
        instateMasterBtn.Owner.SetActive(shown);
    }

    private void CloseMemberDetailClick()
    {
        UiSound.Cancel();
        Owner.SetActive(false);
        // Clears the choice in the list too, or the member would stay marked without a card.
        memberListPanel?.Unselect();
    }

    private void RemoveBtnClick() =>
        this.Confirm(LanguageManager.Get("shifouyaoshanchugonghuichengyuan"), Remove, isDanger: true, about: PersonInQuestion);

    private void InstateMasterClick() => this.Confirm(
        LanguageManager.Get("shifoujianggonghuiweituogeigaichengyuan"), InstateMaster, isDanger: true, about: PersonInQuestion);

    // When the member is no longer in the guild, the panel closes the card.
    private void Remove() =>
        this.Ask<MasterExcludeMemberApi>(request => request.ExcludeMember(player.societyId, member.playerId));

    private void InstateMaster() =>
        this.Ask<MasterAppointOtherMasterApi>(request => request.AppointOtherMaster(player.societyId, member.playerId))
            .Then(() => EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK));
}
