/*
 * Supplies one tour stop that shows the tutorial view pointing at the unit button.
 */
namespace Yorunami.Tour;

public sealed class TutorialStops : IStops
{
    /// <summary>
    /// Expression-bodied, so each read builds the stop again.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<MyPage>("tutorial-finger").Do(game => TutorialViewController.Inst.ShowTutorialView()
            .ShowMaskBtnAndFinger("MyPagePanel/Content/UnitBtn", null).Say("まずはチームを組もう。\n「ユニット」をタップしてね。")).OneWay(),
    ];
}
