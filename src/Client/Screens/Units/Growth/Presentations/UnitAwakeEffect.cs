namespace Yorunami.Client;

/// <summary>The presentation of an awakening: the daruma gets its second eye, and the unit its next star.</summary>
public sealed class UnitAwakeEffect() : NewFormEffect(10057, "19_Arousal", "KAKUSE_all/Camera01/UI/UI_star/")
{
    protected override void Unlock(UnitAwakeManager locks) => locks.isCloseAwakeUI = true;
}
