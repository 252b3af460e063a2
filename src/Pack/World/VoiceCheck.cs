namespace Yorunami.Pack;

/// <summary>Checks that every unit, helper and enemy has a voice, and every line of a unit its sound.</summary>
internal static class VoiceCheck
{
    public static void Run(WorldSources world, ContentTree content)
    {
        var speakers = world["units"].Concat(world["helpers"]).Select(unit => (Row: unit, Voice: unit["id"]))
            .Concat(world["enemies"].Select(enemy => (Row: enemy, Voice: EnemyTables.VoiceFolder(enemy))));
        foreach (var (row, voice) in speakers)
        {
            if (!Exists($"{voice}/skill")) throw row.Fault($"'{voice}' has no voice: Sound/README.md says how to add one");
        }

        foreach (var (line, voice) in UnitLineTable.Voices(world))
        {
            if (!Exists(voice)) throw line.Fault("nobody has sung this line: src/Content/Sound/voice --new does it");
        }

        bool Exists(string sound) => content.Exists($"{VoiceCues.Voices}/{sound}.ogg");
    }
}
