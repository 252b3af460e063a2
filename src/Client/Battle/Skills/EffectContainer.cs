namespace Yorunami.Client;

/// <summary>Something that carries buffs to lay.</summary>
public interface EffectContainer
{
    List<MAttachBuff> GetEffects();
}
