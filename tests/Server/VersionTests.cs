using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>
/// What other versions of the game have to read, as it was when their number last rose. The records lie beside this file; a test
/// that fails says how to bring them up to date.
/// </summary>
public sealed class VersionTests
{
    [Fact]
    public void WhatAccountsKeepChangesOnlyWithItsNumber()
    {
        var (lines, seen) = (new List<string>(), new HashSet<Type>());
        foreach (var type in (Type[])[typeof(Account), typeof(Guild), typeof(World), typeof(DeviceBook), typeof(PastWeek)]) Describe(type);
        Compare("Accounts.txt", $"{nameof(Storage)}.{nameof(Storage.Version)}", Storage.Version.ToString(CultureInfo.InvariantCulture), lines);

        void Describe(Type type)
        {
            type = Nullable.GetUnderlyingType(type) ?? type;
            if (!seen.Add(type)) return;
            if (type.IsEnum)
            {
                lines.AddRange(Enum.GetNames(type).Select(name => $"{type.Name}.{name} = {Enum.Parse(type, name):D}"));
                return;
            }
            var kept = JsonSerializerOptions.Default.GetTypeInfo(type);
            if (kept.KeyType != null) Describe(kept.KeyType);
            if (kept.ElementType != null) Describe(kept.ElementType);
            // What is only read was kept by earlier versions; what is only written follows from the rest.
            foreach (var property in kept.Properties.Where(property => property is { Get: not null, Set: not null }))
            {
                lines.Add($"{NameOf(type)}.{property.Name}: {NameOf(property.PropertyType)}");
                Describe(property.PropertyType);
            }
        }
    }

    static string NameOf(Type type) => type.IsArray ? $"{NameOf(type.GetElementType()!)}[]" : type.IsGenericType ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;

    /// <summary>Fails in one line, which says what to do.</summary>
    static void Compare(string record, string number, string value, IEnumerable<string> lines)
    {
        string[] now = [$"{number} = {value}", .. lines.Order(StringComparer.Ordinal)];
        var before = File.ReadAllLines(Path.Combine(BuiltGame.Root, "tests/Server", record));
        if (now.SequenceEqual(before)) return;
        File.WriteAllLines(Path.Combine(BuiltGame.Root, "build", record), now);
        string[] changes = [.. before.Except(now).Select(line => $"- {line}"), .. now.Except(before).Select(line => $"+ {line}")];
        var advice = now[0] == before[0] ? $"Raise {number}, since other versions can't read this. If no release has had {value} yet, only run" : "Run";
        Assert.Fail($"{advice} \"cp build/{record} tests/Server\": {string.Join("; ", changes)}");
    }
}
