/*
 * Reaches moments of the two tutorial battles by following the guide's finger from the start of a
 * stage until a condition holds. Both At overloads end in the same stop: the one with a text key
 * turns the key into a condition and hands it to the other. "tutorial-close" alone is built
 * without them, from "tutorial-battle".
 */
using Stage = Yorunami.Client.TutorialViewController.MType;

namespace Yorunami.Tour;

/// <summary>
/// What the guide says in the tutorial's two battles and on the way to the second one. Most stops are reached when she says the
/// text of a certain key.
/// </summary>
public sealed class TutorialStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        At("tutorial-beat", Stage.battleTutorial, "tutorialOwnBeat"),
        At("tutorial-hero", Stage.battleTutorial, "tutorialTapHealer"),
        At("tutorial-battle", Stage.battleTutorial, "tutorialTapHealing"),
        Stop.At<MessageBox>("tutorial-close").From("tutorial-battle").Do(game => game.Host.CloseWindow()).LeftBy("cancelBtn")
            .Drawn("battle-pause"),
        At("tutorial-union", Stage.battleTutorial, "tutorialPullUnion"),
        At("tutorial-treasures", Stage.battleTutorial, game => game.IsFingerWaiting && game.Find<DropList>() != null),
        At("tutorial-finger", Stage.battle2Tutorial, "tutorialSetOut"),
        At("tutorial-map", Stage.battle2Tutorial, "tutorialTapDistrict"),
        At("tutorial-quest", Stage.battle2Tutorial, "tutorialTapQuest"),
        At("tutorial-standby", Stage.battle2Tutorial, "tutorialStartBattle"),
        At("tutorial-result", Stage.battle2Tutorial, "tutorialGoHome"),
    ];

    /// <summary>
    /// A missing view or word counts as not there yet. The text must match the key's text in the
    /// current language and the word must still be running, so a line that has ended doesn't count.
    /// </summary>
    private static Stop At(string name, Stage stage, string wordKey) => At(name, stage,
        _ => TutorialViewController.Inst.view?.word is { IsRunning: true } word && word.Words == LanguageManager.Get(wordKey));

    /// <summary>
    /// Starts a new player at the given stage, so these stops don't depend on each other.
    /// </summary>
    private static Stop At(string name, Stage stage, Func<Journey, bool> isThere) =>
        Stop.At<TutorialView>(name).As(Prepared.New).Arranged(draft => draft.BeginAt((int)stage))
            .Do(game => game.FollowFingerUntil(() => isThere(game))).OneWay().Restless();
}
