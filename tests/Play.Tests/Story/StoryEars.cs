namespace Yorunami.Play.Tests;

/// <summary>What can be heard in a journey.</summary>
internal static class StoryEars
{
    /// <summary>The source of the game's own music, which is silent while a scene has its own.</summary>
    public static AudioSource GameMusic(Journey game) => game.All<GameAudioSource>().Last(sound => sound.loop).audioSource;

    /// <summary>How many sources have that clip.</summary>
    public static int Playing(Journey game, string clip) => game.All<AudioSource>().Count(source => source.Clip?.Name == clip);
}
