/*
 * Turns values into UTF-8 JSON and back. Read and Write share one set of options, so both
 * directions use the same names and converters. Numbers handles types that are stored as arrays,
 * with a pair of functions for each type, and HexColor handles colours.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>
/// The JSON format of rigs, figures, effects and stages. Vectors and rectangles are arrays of numbers, and colours are texts such
/// as "#FFCC88FF".
/// </summary>
public static class ArtJson
{
    /// <summary>
    /// The web defaults write camel-case names and ignore case when reading. Properties that are
    /// null are left out. The serializer locks the options on first use, so converters have to be
    /// added here.
    /// </summary>
    public static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters =
        {
            new Numbers<Vector2>(n => new Vector2(n[0], n[1]), v => [v.X, v.Y]),
            new Numbers<Vector3>(n => new Vector3(n[0], n[1], n[2]), v => [v.X, v.Y, v.Z]),
            new Numbers<Rect>(n => new Rect(n[0], n[1], n[2], n[3]), r => [r.X, r.Y, r.Width, r.Height]),
            new HexColor(),
            new JsonStringEnumConverter(JsonNamingPolicy.CamelCase),
        },
    };

    /// <summary>
    /// The JSON text "null" yields no object, so it ends in an exception too.
    /// </summary>
    public static T Read<T>(ReadOnlySpan<byte> json) =>
        JsonSerializer.Deserialize<T>(json, Options) ?? throw new JsonException($"no {typeof(T).Name} in the file");

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Options);

    private sealed class Numbers<T>(Func<float[], T> join, Func<T, float[]> split) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            join(JsonSerializer.Deserialize<float[]>(ref reader, options) ?? []);

        /// <summary>
        /// Passing the same options on can't recurse, since no converter here handles float[]
        /// itself.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, split(value), options);
    }

    private sealed class HexColor : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Color.Parse(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
            writer.WriteStringValue($"#{Byte(value.R):X2}{Byte(value.G):X2}{Byte(value.B):X2}{Byte(value.A):X2}");

        /// <summary>
        /// Expects a channel from 0 to 1: 0.5 gives 127.5, rounded to 128 and written as 80.
        /// </summary>
        private static int Byte(float channel) => (int)MathF.Round(channel * 255);
    }
}
