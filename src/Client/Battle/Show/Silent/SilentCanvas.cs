/*
 * Draws nothing, but keeps the battle going: a story ends as soon as it is told, and the ending is
 * stored to be read instead of opening a screen.
 */
namespace Yorunami.Client;

/// <summary>The HUD of a battle without a picture.</summary>
public class SilentCanvas : Component, IBattleCanvas
{
    /// <summary>
    /// Null until ShowEnding is called; a further call replaces the value.
    /// </summary>
    public BattleEnding? Ending { get; private set; }

    /// <summary>
    /// The callback must run even though nothing is shown, because it is what reports the story as
    /// read.
    /// </summary>
    public void TellStory(string? label, Action finished) => finished();

    public void ShowEnding(BattleEnding ending) => Ending = ending;

    public void PrepareFor(BattleModel model) { }

    public virtual void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss) { }

    public virtual void AddUnit(BattleHero unit) { }

    public virtual void ShowHpChange(BattleHero unit, HpChange change) { }

    public virtual void ShowBuffName(BattleHero unit, MAttachBuff buff) { }

    public virtual void ShowTreasureBox(TreasureBoxData box) { }

    public void ShowArenaTitle(ArenaPlayerData opponent) { }

    public void ShowPvpTitle(IReadOnlyList<PVPUserData> players) { }

    public void HidePvpTitle() { }

    public void ShowCutIn(BattleCombinationHero union) { }
}
