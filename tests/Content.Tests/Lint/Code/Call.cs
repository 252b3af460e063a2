using Mono.Cecil;

namespace Yorunami.Content.Tests;

internal sealed record Call(MethodDefinition Caller, MethodReference Method, Holder[] Arguments);
