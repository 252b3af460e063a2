/*
 * Lists the home screen for two prepared players, and the sound settings opened by soundBtn.
 */
namespace Yorunami.Tour;

public sealed class HomeStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<MyPage>("home").OneWay(),
        Stop.At<MyPage>("home-full").As(Prepared.Full).Drawn("home").OneWay(),
        Stop.At<SoundManager>("settings-sound").Tap("soundBtn").Drawn("settings"),
    ];
}
