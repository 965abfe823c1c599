/*
 * Reads and writes table rows by reflection, one field after another. The order that
 * Declared.Fields gives and the array lengths of a newly constructed row are the layout; neither
 * names nor array counts are stored with the cells. Of keeps one format for each type, Read fills
 * a row that its caller has constructed, and Write holds the row against an empty one to restore
 * the full array lengths. Groups in arrays have formats of their own, so both directions recurse
 * into them. Reordering, retyping or resizing a field therefore changes how its table must lie in
 * the file.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Hourgate.Game;

/// <summary>How the rows of a class, or the groups of cells within them, lie in a file.</summary>
public sealed class RowFormat
{
    static readonly ConcurrentDictionary<Type, RowFormat> Known = new();

    /// <summary>
    /// Runs parallel to kinds: kinds[i] describes cells[i] or, where that field is an array, its
    /// elements.
    /// </summary>
    readonly FieldInfo[] cells;
    readonly Cell[] kinds;

    RowFormat(Type type)
    {
        cells = Declared.Fields(type);
        kinds = Array.ConvertAll(cells, field => new Cell(field.FieldType.GetElementType() ?? field.FieldType));
    }

    /// <summary>
    /// Building a format calls this again for the groups in it. Two threads may build the same
    /// format at once, but only one is kept. A group that held an array of its own class would
    /// recurse without end.
    /// </summary>
    public static RowFormat Of(Type type) => Known.GetOrAdd(type, type => new(type));

    public IReadOnlyList<FieldInfo> Cells => cells;

    // PERF: compiled well at once: the runtime does so only after the start, and that is when tables are read.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Read(object row, TextAssetReader from)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            // The array is filled in place, so its length at this moment decides how many cells
            // are taken. It must not be null or already shortened.
            if (cells[i].FieldType.IsArray) kinds[i].ReadAll((Array)cells[i].GetValue(row)!, from);
            else cells[i].SetValue(row, kinds[i].Read(from));
        }
    }

    /// <summary>How long the arrays of a row are, and those of the groups in them.</summary>
    internal IEnumerable<int> Lengths(object row) => cells.Select(cell => cell.GetValue(row)).OfType<Array>().SelectMany(array =>
        array.Cast<object>().Where(one => one is not (null or ValueType or string)).SelectMany(one => Of(one.GetType()).Lengths(one)).Prepend(array.Length));

    /// <summary>Writes a row as long as an empty one of its class, whose arrays those of the row may fall short of.</summary>
    public void Write(object row, BinaryWriter to) => Write(row, Activator.CreateInstance(row.GetType())!, to);

    void Write(object row, object empty, BinaryWriter to)
    {
        foreach (var cell in cells)
        {
            var (value, usual) = (cell.GetValue(row), cell.GetValue(empty));
            if (usual is not Array all) WriteCell(value, usual, to);
            else
            {
                // An array that is null in the row is written as the empty row has it.
                var given = (Array?)value ?? all;
                // Reading takes a fixed number of elements, so a surplus one would shift all cells
                // after it.
                if (given.Length > all.Length) throw new ArgumentException($"{cell.Name} has {given.Length} elements: expected at most {all.Length}");
                // If Complete has cut ten currencies to two, elements 0 and 1 come from the row
                // and 2 to 9 from the empty one.
                for (var i = 0; i < all.Length; i++) WriteCell((i < given.Length ? given : all).GetValue(i), all.GetValue(i), to);
            }
        }
    }

    /// <summary>What a field holds once, or an array of it many times: a single cell or, in arrays, a group.</summary>
    readonly struct Cell(Type type)
    {
        readonly TypeCode code = Type.GetTypeCode(type);
        readonly bool isEnum = type.IsEnum;
        /// <summary>
        /// Groups are read only within arrays; a single field of such a class ends in Unknown when
        /// read.
        /// </summary>
        readonly RowFormat? group = type.IsClass && type != typeof(string) ? Of(type) : null;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public object? Read(TextAssetReader from)
        {
            // An enumeration has the type code of its base type, so one based on sbyte goes
            // through ReadSbyte.
            object? value = code switch
            {
                TypeCode.Int32 => from.ReadInt32(),
                TypeCode.SByte => from.ReadSbyte(),
                TypeCode.Byte => from.ReadByte(),
                TypeCode.Int16 => from.ReadInt16(),
                TypeCode.Int64 => from.ReadInt64(),
                TypeCode.Single => from.ReadFloat(),
                TypeCode.Double => from.ReadDouble(),
                TypeCode.Boolean => from.ReadInt32() == 1,
                TypeCode.String => from.ReadString(),
                _ when type == typeof(BigDecimal) => BigDecimal.FromDoubleNoScale(from.ReadDouble()),
                _ => throw Unknown(type),
            };
            // Numbers that the enumeration has no name for pass through without an error.
            return isEnum ? Enum.ToObject(type, value!) : value;
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void ReadAll(Array array, TextAssetReader from)
        {
            switch (array)
            {
                case int[] numbers:
                    foreach (ref var number in numbers.AsSpan()) number = from.ReadInt32();
                    break;
                case float[] numbers:
                    foreach (ref var number in numbers.AsSpan()) number = from.ReadFloat();
                    break;
                case double[] numbers:
                    foreach (ref var number in numbers.AsSpan()) number = from.ReadDouble();
                    break;
                // The array must already hold its objects, since they are filled and not created.
                case var groups when group != null:
                    foreach (var one in groups) group.Read(one, from);
                    break;
                default:
                    for (var i = 0; i < array.Length; i++) array.SetValue(Read(from), i);
                    break;
            }
        }
    }

    static void WriteCell(object? value, object? empty, BinaryWriter to)
    {
        switch (value)
        {
            case null: to.Write(0); break;
            case string text:
                var bytes = Encoding.UTF8.GetBytes(text);
                // The length counts UTF-8 bytes and the closing zero: "ab" gives 3 and an empty
                // text 1, while null is a bare 0.
                to.Write(bytes.Length + 1);
                to.Write(bytes);
                to.Write((byte)0);
                break;
            case long number: to.Write(number); break;
            case float number: to.Write(number); break;
            case double number: to.Write(number); break;
            case BigDecimal amount: to.Write(amount.ToDoubleNoScale()); break;
            // Narrow types also take four bytes here.
            case int or sbyte or byte or short or bool or Enum: to.Write(Convert.ToInt32(value)); break;
            default:
                if (!value.GetType().IsClass) throw Unknown(value.GetType());
                Of(value.GetType()).Write(value, empty!, to);
                break;
        }
    }

    static NotSupportedException Unknown(Type type) =>
        new($"{type.Name} is no cell of a table: expected a number, a text, an amount, an enumeration, or an array or class of these");
}
