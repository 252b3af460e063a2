using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>Small values that outlive the program. A missing key, or one of another kind, gives the default.</summary>
public static partial class Preferences
{
    public static string FilePath => Values.FilePath;

    private static Store Values => Host.Service<Store>();

    public static bool Has(string key) => Values.Entries.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Values.Entries.GetValueOrDefault(key)?.Int ?? fallback;

    public static float GetFloat(string key, float fallback = 0) => Values.Entries.GetValueOrDefault(key)?.Float ?? fallback;

    public static string GetText(string key, string fallback = "") => Values.Entries.GetValueOrDefault(key)?.Text ?? fallback;

    public static void SetInt(string key, int value) => Values.Set(key, new Entry(Int: value));

    public static void SetFloat(string key, float value) => Values.Set(key, new Entry(Float: value));

    public static void SetText(string key, string value) => Values.Set(key, new Entry(Text: value));

    public static void DeleteAll() => Values.Clear();

    /// <summary>Writes at once what would else be written at the end of the frame.</summary>
    public static void Save() => Values.Save();

    /// <summary>Takes in what another window of the profile has written or deleted, as each write does.</summary>
    public static void Refresh() => Values.Look();

    private sealed record Entry(int? Int = null, float? Float = null, string? Text = null);

    [JsonSourceGenerationOptions(
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        WriteIndented = true)]
    [JsonSerializable(typeof(Dictionary<string, Entry>), TypeInfoPropertyName = "Entries")]
    private sealed partial class Format : JsonSerializerContext;

    // The same game may run twice: what this one has not changed stays as the other has written it.
    private sealed class Store : HostService
    {
        private const double SecondsToNextTry = 10;

        private readonly Dictionary<string, Entry> entries = [];
        private readonly HashSet<string> changed = [];
        private bool isCleared, isWithheld;
        private DateTime? lastSeen;
        private double? nextTry;

        public Store() => RunIn(FramePhase.Housekeeping, Save);

        public string FilePath => Path.Combine(Host.Options.DataFolder, "preferences.json");

        /// <summary>While the file may not be read, only what was set since; and then nothing is written either.</summary>
        public Dictionary<string, Entry> Entries
        {
            get
            {
                if (lastSeen is null) Look();
                return entries;
            }
        }

        public void Set(string key, Entry entry)
        {
            if (Entries.GetValueOrDefault(key) != entry) changed.Add(key);
            Entries[key] = entry;
        }

        public void Clear()
        {
            Entries.Clear();
            isCleared = true;
        }

        /// <summary>Whoever has set a value goes on, also on a full disk: the values wait here until it takes them.</summary>
        public void Save()
        {
            if ((changed.Count == 0 && !isCleared) || Clock.RealTime < nextTry) return;
            try
            {
                Write();
                nextTry = null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (nextTry is null) EngineLog.Warning($"The preferences cannot be written: {error.Message}");
                nextTry = Clock.RealTime + SecondsToNextTry;
            }
        }

        public void Look()
        {
            try
            {
                TakeTheirs();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!isWithheld) EngineLog.Warning($"The preferences cannot be read: {error.Message}");
                isWithheld = true;
            }
        }

        public override void Dispose()
        {
            nextTry = null;
            Save();
        }

        private void Write()
        {
            TakeTheirs();
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(entries, Format.Default.Entries));
            lastSeen = File.GetLastWriteTimeUtc(FilePath);
            changed.Clear();
            isCleared = false;
        }

        private void TakeTheirs()
        {
            var written = File.GetLastWriteTimeUtc(FilePath);
            if (isCleared || written == lastSeen) return;
            if (Read() is { } theirs)
            {
                foreach (var key in entries.Keys.Except(theirs.Keys).Except(changed).ToList()) entries.Remove(key);
                foreach (var (key, entry) in theirs.Where(each => !changed.Contains(each.Key))) entries[key] = entry;
            }

            lastSeen = written;
        }

        /// <summary>None when they are lost: then what this program knows of them holds.</summary>
        private Dictionary<string, Entry>? Read()
        {
            try
            {
                return JsonSerializer.Deserialize(File.ReadAllBytes(FilePath), Format.Default.Entries);
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
            {
                return null;
            }
            catch (JsonException error)
            {
                EngineLog.Error($"{FilePath} is damaged and is set aside: {error.Message}");
                File.Move(FilePath, FilePath + ".damaged", overwrite: true);
                return null;
            }
        }
    }
}
