using Mono.Cecil;

namespace Yorunami.Content.Tests;

/// <summary>A call in the code, with what is put into each of its arguments.</summary>
internal sealed record Call(MethodDefinition Caller, MethodReference Method, Holder[] Arguments);
