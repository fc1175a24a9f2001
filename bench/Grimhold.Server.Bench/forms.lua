-- For wrk: posts the lines of a file as forms, each thread from a file of its own. A line that ends in "keyData=" gets 4 KB,
-- other ones each time, for a database may skip a write that changes nothing.
local threads, file, sent = 0, nil, 0
local filler = {}

function setup(thread)
  thread:set("number", threads)
  threads = threads + 1
end

function init(args)
  file = assert(io.open(args[1] .. number))
  for i = 1, 4086 do filler[i] = string.char(math.random(97, 122)) end
  filler = table.concat(filler)
  wrk.method = "POST"
  wrk.headers["Content-Type"] = "application/x-www-form-urlencoded; charset=UTF-8"
end

function request()
  local form = file:read("*l")
  if not form then
    file:seek("set")
    form = file:read("*l")
  end
  if form:sub(-8) == "keyData=" then
    sent = sent + 1
    form = form .. string.format("%010d", sent) .. filler
  end
  return wrk.format(nil, nil, nil, form)
end
