namespace Yorunami.Client;

public abstract class MemberRequest : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_410];

    protected override void Refuse()
    {
        // Most likely the screen shows an earlier state of the guild. This event has the guild fetched anew and the screen
        // closed.
        if (!IsToldInOwnWords) EngineEventManager.Post(EngineEventType.GUILE_FAIL);
        base.Refuse();
    }
}
