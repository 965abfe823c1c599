/*
 * Compares what accounts keep and what clients and servers exchange with records of both, so that
 * neither changes unnoticed. One test walks through the kept types as the JSON serializer sees
 * them, the other through the messages, the tables and the names that rows refer to. Both turn
 * this into lines of text and hand them to Compare, which sorts them and sets them against the
 * record. If they differ, it writes the new record to the build folder and fails with advice on
 * whether the version has to rise.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

/// <summary>
/// What other versions of the game have to read, as it was when their number last rose. The records lie beside this file; a test
/// that fails says how to bring them up to date.
/// </summary>
public sealed class VersionTests
{
    /// <summary>The tables whose rows accounts name. A game that lacks one of those can't open them.</summary>
    static readonly Type[] named =
    [
        typeof(CCharacter_Manager), typeof(CEquipmentItem_Manager), typeof(CArtifactItem_Manager), typeof(CRuneInfo_Manager), typeof(CSecretFile_Set_Manager),
        typeof(CStageInfo_Manager), typeof(CDungeonInfo_Manager), typeof(CDungeonFloorData_Manager), typeof(CDestroyRoomData_Manager), typeof(CCityGoldStatus_Manager),
        typeof(CRaidLevelInfo_Manager), typeof(CGuildBuffData_Manager), typeof(CEmblemInfo_Manager), typeof(CQuestData_Manager), typeof(CMission_Manager),
        typeof(CShop_Manager), typeof(CSupporterPackage_Manager), typeof(CGacha_Manager), typeof(CSummonData_Manager), typeof(CPickTicket_Manager),
    ];

    [Fact]
    public void WhatAccountsKeepChangesOnlyWithItsNumber()
    {
        var (lines, seen) = (new List<string>(), new HashSet<Type>());
        foreach (var type in (Type[])[typeof(Account), typeof(Guild), typeof(World), typeof(DeviceBook), typeof(PastWeek)]) Describe(type);
        using var host = new Host();
        host.Assets.Root = BuiltGame.Content;
        lines.AddRange(named.Select(CDataManagerNavigator.Of).Select(table => $"Rows of {table.Name}: {Ranges(table.Rows.Select(row => row.Index))}"));
        Compare("Accounts.txt", $"{nameof(Storage)}.{nameof(Storage.Version)}", Storage.Version.ToString(CultureInfo.InvariantCulture), lines);

        void Describe(Type type)
        {
            // An int? is described as an int here, while the line of its property still says
            // Nullable<Int32>.
            type = Nullable.GetUnderlyingType(type) ?? type;
            // Each type is described once. This also ends the recursion where types contain each
            // other.
            if (!seen.Add(type)) return;
            if (type.IsEnum)
            {
                // Both the name and the number are recorded, so renaming a value shows up as well
                // as renumbering it.
                lines.AddRange(Enum.GetNames(type).Select(name => $"{type.Name}.{name} = {Enum.Parse(type, name):D}"));
                return;
            }
            // The serializer's own view of the type gives the names that stand in the files.
            // Dictionaries and lists are followed into their keys and elements, which have no
            // property of their own to lead there.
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

    [Fact]
    public void WhatClientsAndServersExchangeChangesOnlyWithItsNumber()
    {
        using var host = new Host();
        host.Assets.Root = BuiltGame.Content;
        // The list is made at once, because the tables add their lines to it below.
        var lines = MessageKind.All.Select(kind => $"{kind.Type.Name} {kind.Opcode:X4}: {Fields(Declared.Fields(kind.Type))}").ToList();
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var table in CDataManagerNavigator.LoadAll())
        {
            lines.Add($"{table.Name}: {Fields(RowFormat.Of(table.RowType).Cells)}");
            foreach (var row in table.Rows) Follow(row);
        }
        var setting = PlayerSetting.Instant;
        Compare("Protocol.txt", "PlayerSetting.MinorVersion", $"{setting.MajorVersion}.{setting.MinorVersion}", lines.Concat(names));

        void Follow(object row)
        {
            foreach (var cell in RowFormat.Of(row.GetType()).Cells)
            {
                // A single value is treated as an array of one, so that the loop serves both.
                var values = cell.GetValue(row) is Array array ? array : new[] { cell.GetValue(row) };
                var reference = cell.GetCustomAttribute<ReferenceAttribute>();
                foreach (var value in values)
                {
                    // A cell may name several things: "a,b" under an XAttribute gives "X a" and "X
                    // b". Groups of cells within a row are searched in the same way.
                    if (value is string text && reference is not (null or TextAttribute)) names.UnionWith(text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => $"{reference.GetType().Name.Replace("Attribute", "")} {name}"));
                    else if (value is { } group and not string && group.GetType().IsClass) Follow(group);
                }
            }
        }
    }

    /// <summary>"1-60, 101-105".</summary>
    static string Ranges(IEnumerable<int> numbers)
    {
        var ranges = new List<(int First, int Last)>();
        // In rising order each number either extends the last range or opens a new one: 1, 2, 2, 5
        // gives "1-2, 5". A number that comes twice changes nothing.
        foreach (var number in numbers.Order())
            if (ranges is [.., var (first, last)] && number <= last + 1) ranges[^1] = (first, number); else ranges.Add((number, number));
        return string.Join(", ", ranges.Select(range => range.First == range.Last ? $"{range.First}" : $"{range.First}-{range.Last}"));
    }

    static string Fields(IEnumerable<FieldInfo> fields) => string.Join(", ", fields.Select(field => $"{NameOf(field.FieldType)} {field.Name}"));

    /// <summary>
    /// Reflection calls a list List`1, so the name is cut at the backtick and the arguments are
    /// written out: List&lt;Int32&gt;. Arrays and arguments go through the same method, however
    /// deeply they are nested.
    /// </summary>
    static string NameOf(Type type) => type.IsArray ? $"{NameOf(type.GetElementType()!)}[]" : type.IsGenericType ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;

    /// <summary>Fails in one line, which says what to do.</summary>
    static void Compare(string record, string number, string value, IEnumerable<string> lines)
    {
        // The version comes first, where it is compared by itself below. The rest is sorted by
        // character codes, so that neither the order of reflection nor the language of the
        // computer makes a difference.
        string[] now = [$"{number} = {value}", .. lines.Order(StringComparer.Ordinal)];
        var before = File.ReadAllLines(Path.Combine(BuiltGame.Root, "tests/Server", record));
        if (now.SequenceEqual(before)) return;
        File.WriteAllLines(Path.Combine(BuiltGame.Root, "build", record), now);
        // A line that has changed is in both lists, the old wording in gone and the new one in
        // come. A message that only grew at its end is matched by IsLonger and doesn't count; a
        // new rq_ message does, a new rs_ message doesn't.
        string[] gone = [.. before.Except(now)], come = [.. now.Except(before)];
        // Nobody misses what a message has at its end beyond what he knows. Clients pass over messages that they have never heard of, and servers send away who sends some.
        var counts = gone.Any(old => !come.Any(line => IsLonger(line, old))) || come.Any(line => !line.StartsWith("rs_", StringComparison.Ordinal) && !gone.Any(old => IsLonger(line, old)));
        // If the number has been raised already, the first lines differ, and copying the record is
        // all that is left to do.
        var advice = counts && now[0] == before[0] ? $"Raise {number}, since other versions can't read this. If {value} was never pushed to main, only run" : "Run";
        Assert.Fail($"{advice} \"cp build/{record} tests/Server\": {string.Join("; ", [.. gone.Select(line => $"- {line}"), .. come.Select(line => $"+ {line}")])}");

        // "rs_a 0001: Int32 b" may become "rs_a 0001: Int32 b, Int32 c". With c in front of b the
        // old line is no longer the beginning of the new one, and the change counts.
        static bool IsLonger(string line, string old) => old is ['r', _, '_', ..] && line.StartsWith(old, StringComparison.Ordinal);
    }
}
