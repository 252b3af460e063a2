namespace Yorunami.Gallery;

/// <summary>Shows the ways to draw an image, and the small effects that move by themselves.</summary>
internal sealed class WidgetEffectsPage : SheetPage
{
    protected override void Fill(SceneObject sheet)
    {
        sheet.GetInTree<ImageScaleAndAlphaEff>()!.Play();
        sheet.GetInTree<LightShakeEffect>()!
            .Init(0.03f, AnimType.X, -0.5f, 0.3f, forback: false, waitSpeed: 2, times: int.MaxValue);
        var burst = sheet.GetInTree<ImageA0ToA1ToScaleChangeEff>()!;
        Tween.Number(sheet, 0, 1, 2, _ => { }).Looped().OnStart(burst.Play).OnPass(burst.Play);
        SceneConstant.canvas = Canvas.Of(sheet)!;
        var marks = sheet.GetInTree<MouseClickEffect>()!;
        marks.Delay(marks.Play, 0.3f);
    }
}
