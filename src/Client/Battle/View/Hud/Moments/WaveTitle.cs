/*
 * Announces a wave with its number, the total and the quest's name.
 */
namespace Yorunami.Client;

public sealed class WaveTitle : Moment
{
    [Wired] public Text wave = null!, waveCount = null!, quest = null!;

    /// <param name="index">The wave's number, counted from 0.</param>
    public void Show(int index, int count, Action? finished)
    {
        wave.Value = $"WAVE {index + 1}";
        waveCount.Value = $"/{count}";
        quest.Value = QuestCaption.OfBattle().Name;
        BattleSounds.Play(BattleSounds.WaveStart);
        // The callback runs when the animation's time is up, even if the title is hidden earlier.
        Play(finished);
    }
}
