namespace Yorunami.Client;

public sealed class WaveTitle : Moment
{
    [Wired] public Text wave = null!, waveCount = null!, quest = null!;

    /// <param name="index">Counted from 0.</param>
    public void Show(int index, int count, Action? finished)
    {
        (wave.Value, waveCount.Value, quest.Value) = ($"WAVE {index + 1}", $"/{count}", QuestCaption.OfBattle().Name);
        BattleSounds.Play(BattleSounds.WaveStart);
        Play(finished);
    }
}
