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

    private sealed record Entry(int? Int = null, float? Float = null, string? Text = null);

    [JsonSourceGenerationOptions(
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        WriteIndented = true)]
    [JsonSerializable(typeof(Dictionary<string, Entry>), TypeInfoPropertyName = "Entries")]
    private sealed partial class Format : JsonSerializerContext;

    private sealed class Store : HostService
    {
        private const double SecondsToNextTry = 10;

        private readonly Dictionary<string, Entry> entries = [];
        private bool isRead, isWithheld, isChanged;
        private double? nextTry;

        public Store() => RunIn(FramePhase.Housekeeping, Save);

        public string FilePath => Path.Combine(Host.Options.ProfileFolder, "preferences.json");

        /// <summary>While the file may not be read, only what was set since; and then nothing is written either.</summary>
        public Dictionary<string, Entry> Entries
        {
            get
            {
                if (!isRead) Look();
                return entries;
            }
        }

        public void Set(string key, Entry entry)
        {
            isChanged |= Entries.GetValueOrDefault(key) != entry;
            entries[key] = entry;
        }

        public void Clear()
        {
            entries.Clear();
            isRead = isChanged = true;
        }

        /// <summary>Whoever has set a value goes on, also on a full disk: the values wait here until it takes them.</summary>
        public void Save()
        {
            if (!isChanged || Clock.RealTime < nextTry) return;
            try
            {
                if (!isRead) Read();
                SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(entries, Format.Default.Entries));
                (isChanged, nextTry) = (false, null);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (nextTry is null) EngineLog.Warning($"The preferences cannot be written: {error.Message}");
                nextTry = Clock.RealTime + SecondsToNextTry;
            }
        }

        public override void Dispose()
        {
            nextTry = null;
            Save();
        }

        private void Look()
        {
            try
            {
                Read();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!isWithheld) EngineLog.Warning($"The preferences cannot be read: {error.Message}");
                isWithheld = true;
            }
        }

        private void Read()
        {
            try
            {
                var stored = JsonSerializer.Deserialize(File.ReadAllBytes(FilePath), Format.Default.Entries) ?? [];

                // What was set while they might not be read is newer.
                foreach (var (key, entry) in stored) entries.TryAdd(key, entry);
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
            {
                // The first start.
            }
            catch (JsonException error)
            {
                EngineLog.Error($"{FilePath} is damaged and is set aside: {error.Message}");
                File.Move(FilePath, FilePath + ".damaged", overwrite: true);
            }

            isRead = true;
        }
    }
}
