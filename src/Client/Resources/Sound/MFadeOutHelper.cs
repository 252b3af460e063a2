/*
 * Fades a source from its present volume to 0, then calls back.
 */
namespace Yorunami.Client;

public sealed class MFadeOutHelper : Component
{
    public void Init(AudioSource clip, float seconds, Action back) =>
        Tween.Number(this, clip.Volume, 0, seconds, value => clip.Volume = value).Eased(Ease.OutExpo).OnComplete(back);
}
