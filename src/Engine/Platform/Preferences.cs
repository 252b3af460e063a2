using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>
/// Small values that are kept between two starts of the program. For a key that is missing, or has a value of another kind, the
/// default is returned.
/// </summary>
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

    /// <summary>
    /// Writes changes to the file at once, instead of at the end of the frame. For some seconds after a failure it does nothing.
    /// </summary>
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
        private bool isRead, hasComplained, isChanged;

        private double? nextTryAt;

        public Store() => RunIn(FramePhase.Housekeeping, Save);

        public string FilePath => Path.Combine(Host.Options.ProfileFolder, "preferences.json");

        /// <summary>
        /// All preferences. Until the file can be read these are only the ones set since the start, and nothing is written.
        /// </summary>
        public Dictionary<string, Entry> Entries
        {
            get
            {
                if (!isRead) TryToRead();
                return entries;
            }
        }

        public void Set(string key, Entry entry)
        {
            var present = Entries;
            isChanged |= present.GetValueOrDefault(key) != entry;
            present[key] = entry;
        }

        public void Clear()
        {
            entries.Clear();
            isChanged = true;

            // Otherwise the stored preferences would still be read later, and come back.
            isRead = true;
        }

        public void Save()
        {
            if (!isChanged || Clock.RealTime < nextTryAt) return;
            try
            {
                if (!isRead) Read();
                SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(entries, Format.Default.Entries));
                isChanged = false;
                nextTryAt = null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (nextTryAt is null) EngineLog.Warning($"The preferences cannot be written: {error.Message}");
                nextTryAt = Clock.RealTime + SecondsToNextTry;
            }
        }

        public override void Dispose()
        {
            // The program ends, so the next try can't wait.
            nextTryAt = null;
            Save();
            base.Dispose();
        }

        private void TryToRead()
        {
            try
            {
                Read();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!hasComplained) EngineLog.Warning($"The preferences cannot be read: {error.Message}");
                hasComplained = true;
            }
        }

        private void Read()
        {
            try
            {
                var stored = JsonSerializer.Deserialize(File.ReadAllBytes(FilePath), Format.Default.Entries) ?? [];

                // A preference that was set before the file could be read is newer than the stored one.
                foreach (var (key, entry) in stored) entries.TryAdd(key, entry);
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
            {
                // The file doesn't exist before the first start.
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
