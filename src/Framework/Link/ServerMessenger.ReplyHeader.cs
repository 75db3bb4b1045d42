namespace Vq8;

public sealed partial class ServerMessenger
{
    /// <summary>The top-level members of a frame, read without building its payload.</summary>
    public sealed class ReplyHeader
    {
        /// <summary>Later times have no date, and every reader of the clock would throw.</summary>
        internal const long END_OF_CALENDAR = 250_000_000_000_000;

        private const int MAX_MEMBERS = 10000;
        private const int MAX_DISTANCE = 1 << 20;

        /// <summary>Where the payload starts, in bytes of the frame's UTF-8 form; 0 when there is none.</summary>
        public long payload;
        public long timestamp;
        public long timestampOffset;
        public string? error;
        public string? id;
        public int index;

        /// <summary>True when the frame has a payload member.</summary>
        public bool Read(string reply)
        {
            payload = timestamp = timestampOffset = index = 0;
            error = id = null;
            Parse.Text(reply, OnParse);
            return payload > 0;
        }

        /// <summary>Null when the payload is no object or is cut short: half of a full image would delete the other half.</summary>
        public List<ParseNode>? GetPayload(string reply)
        {
            var members = new List<ParseNode>();
            bool whole = false;
            Parse.Text(reply, (byte[] str, ref ParsePos end) =>
            {
                ParseValue value = default;
                end.ptr = (int)payload;
                whole =
                    Parse.Token(ref value, str, ref end) == ParseToken.Brace
                    && Parse.List(members, new Stack<ParseNode>(1), str, ref end) == ParseToken.Pop;
            });
            return whole ? members : null;
        }

        private void OnParse(byte[] str, ref ParsePos end)
        {
            ParseValue name = default;
            if (Parse.Token(ref name, str, ref end) != ParseToken.Brace)
                return;

            for (int members = 0; InBounds(end); members++)
            {
                if (members == MAX_MEMBERS)
                {
                    Debug.LogErrorf("OnParse: too many loops: {0}", members + 1);
                    return;
                }

                ParseToken kind = Parse.Token(ref name, str, ref end);
                if (kind == ParseToken.Comma)
                    kind = Parse.Token(ref name, str, ref end);
                if (kind != ParseToken.Let)
                    return;
                ReadMember(name + kind, str, ref end);
            }
        }

        private void ReadMember(ParsePair name, byte[] str, ref ParsePos end)
        {
            // The name lies in the scratch buffer, which reading the value overwrites.
            if (name == "id")
            {
                id = Next(str, ref end, out ParseToken kind).ToString(kind, null);
            }
            else if (name == "index")
            {
                index = Next(str, ref end, out ParseToken kind).ToInt(kind, 0);
            }
            else if (name == "ts")
            {
                timestamp = Next(str, ref end, out ParseToken kind).ToLong(kind, 0);
            }
            else if (name == "tsoff")
            {
                timestampOffset = Next(str, ref end, out ParseToken kind).ToLong(kind, 0);
            }
            else if (name == "error")
            {
                error = Next(str, ref end, out ParseToken kind).ToString(kind, null);
            }
            else
            {
                if (name == "payload")
                    payload = end.ptr;
                Next(str, ref end, out _);
            }
        }

        private static ParseValue Next(byte[] str, ref ParsePos end, out ParseToken kind)
        {
            ParseValue value = default;
            kind = Parse.Token(ref value, str, ref end);
            Parse.SkipToken(kind, str, ref end);
            return value;
        }

        private static bool InBounds(in ParsePos end)
        {
            if (end.ptr >= MAX_DISTANCE)
                Debug.LogErrorf("OnParse: out of bounds: {0}", end.ptr);
            return end.ptr < MAX_DISTANCE;
        }
    }
}
