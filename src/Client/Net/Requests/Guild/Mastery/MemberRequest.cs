namespace Yorunami.Client;

/// <summary>What a master asks about a member. A refusal that has no words of its own shows the guild anew.</summary>
public abstract class MemberRequest : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_410];

    protected override void Refuse()
    {
        if (!IsToldInOwnWords) EngineEventManager.Post(EngineEventType.GUILE_FAIL);
        base.Refuse();
    }
}
