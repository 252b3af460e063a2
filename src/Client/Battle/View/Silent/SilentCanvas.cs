namespace Yorunami.Client;

/// <summary>The HUD of a battle without a picture. Titles take as long as they do when drawn.</summary>
public class SilentCanvas : Component, IBattleCanvas
{
    private const float WaveTitleLength = 1.4f;
    private const float VersusTitleLength = 2;
    private const float CutInLength = 1.4f;

    /// <summary>What would be on the screen now that the battle is over; none before.</summary>
    public BattleEnding? Ending { get; private set; }

    public virtual void ShowWaveTitle(int waveIndex, int waveCount, bool isBoss, Action finished) =>
        Delay(finished, WaveTitleLength);

    public void ShowArenaTitle(ArenaPlayerData opponent, Action finished) => Delay(finished, VersusTitleLength);

    public void ShowPvpTitle(IReadOnlyList<PVPUserData> players, Action entered) => Delay(entered, VersusTitleLength);

    public void ShowCutIn(BattleCombinationHero union, Action finished) => Delay(finished, CutInLength);

    public void ShowEnding(BattleEnding ending) => Ending = ending;

    public virtual void AddUnit(BattleHero unit) { }

    public virtual void ShowHpChange(BattleHero unit, HpChange change) { }

    public virtual void ShowBuffName(BattleHero unit, MAttachBuff buff) { }

    public virtual void ShowTreasureBox(TreasureBoxData box) { }

    public void HidePvpTitle() { }
}
