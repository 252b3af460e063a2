namespace Yorunami.Pack;

/// <summary>Packs music, effects and voices as they are.</summary>
public sealed class SoundStep : PackStep
{
    private const string Folder = "Sound/", Ogg = ".ogg";

    public override string[] RerunsOnChangesIn => ["Pack/Plain/SoundStep.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        VoiceCheck.Run(world, content);
        var packedAs = content.Rows(Folder + "packed-as.txt").ToDictionary(row => row.Cells[0], row => row.Cells[1..]);
        var soundsInTable = world.HandWrittenTable("InitLoad/sound").Select(cue => cue["SoundName"]).ToHashSet();
        return
            from file in content.Files(Folder, "*" + Ogg)
            from path in PathsOf(file, packedAs, soundsInTable)
            group (File: file, Path: path) by BundleOf(path) into bundle
            select new PackJob(bundle.Key, bundle.Select(each => each.File), () => bundle.Select(each => Read(content, each)));
    }

    // Only the story's sounds name their bundle. For all others, the packer finds it by the path.
    private static PackedAsset Read(ContentTree content, (string File, string Path) sound) =>
        new(sound.Path + Ogg, content.ReadBytes(sound.File)) { Destination = StoryBundleOf(sound.Path) };

    // The resource paths of a sound. For music and effects, packed-as.txt can list other paths than the usual one. An effect that
    // isn't in the sound table is only heard in the story, and StoryStep packs it.
    private static string[] PathsOf(string file, Dictionary<string, string[]> packedAs, HashSet<string> soundsInTable) =>
        file[..^Ogg.Length].Split('/') switch
        {
            [_, "music" or "effects", var name] when packedAs.TryGetValue(name, out var paths) => paths,
            [_, "music", var name] => [$"Sound/{name}"],
            [_, "effects", var name] => soundsInTable.Contains($"effects/{name}") ? [$"Sound/effects/{name}"] : [],
            [_, "voices", var speaker, var line] => [$"Sound/{speaker}/{line}"],
            [_, "voices", var speaker, "story", var line] => [$"NovraVoice/Voice/{speaker}/{line}"],
            _ => throw new ContentException(file, "a sound belongs in music/, effects/ or a speaker's folder of voices/"),
        };

    private static string BundleOf(string path) => StoryBundleOf(path) ?? ResourcePaths.BundleKey(ResourceType.Sound, path);

    // The bundle of a sound for the story's scenes, or null for any other sound. These scenes have a bundle for each speaker, and
    // one for each piece of music, whose path packed-as.txt gives.
    private static string? StoryBundleOf(string path) => ResourcePaths.TypeOf(path) switch
    {
        ResourceType.NovraVoice => ResourcePaths.FolderOf(path),
        ResourceType.NovraSound => path,
        _ => null,
    };
}
