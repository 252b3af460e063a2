namespace Yorunami.Play.Tests;

internal static class StoryEars
{
    /// <summary>The piece that the game's own sound player has on.</summary>
    public static AudioSource GameMusic(Journey game) => game.All<GameAudioSource>().Last(sound => sound.loop).audioSource;

    public static int Playing(Journey game, string clip) => game.All<AudioSource>().Count(source => source.Clip?.Name == clip);
}
