namespace Yorunami.Client;

/// <summary>Lets a "new" or "hot" mark bounce once a second.</summary>
[Unused("Marks hold still")]
public class NewOrHotIconEffect : Component
{
    protected override void OnStarted()
    {
        var grow = Transform.TweenScale(1.2f, 0.3f).Delayed(0.2f).Eased(Ease.OutBack);
        var shrink = Transform.TweenScale(1, 0.5f).Delayed(0.5f).Eased(Ease.OutBack);
        shrink.OnComplete(() =>
        {
            grow.Restart();
            shrink.Restart();
        });
    }
}
