namespace Yorunami.Client;

/// <summary>An active or passive skill, as the source of the buffs that it lays on units.</summary>
public interface EffectContainer
{
    List<MAttachBuff> GetEffects();
}
